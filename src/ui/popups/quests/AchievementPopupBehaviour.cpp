/*
 * Runs the achievements tab, the goals tab and the badge that sums up both. The tabs take their
 * data from the models: Init registers for events, Show draws, and Close drops the registrations
 * again. Later events redraw a tab only while it is visible, since Show draws the current state
 * anyway. Tabs and badge share the two counting helpers, so their numbers follow the same rules.
 */
#include "ui/popups/quests/AchievementPopupBehaviour.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/quests/AchievementInstanceBehaviour.h"
#include "ui/popups/quests/TaskRewardElementBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "utils/scene/ObjectPool.h"

namespace {

// The level of the player is part of the question, so the count can change with it.
int CountCollectableAchievements(const PresentationContext& context) {
  return context.GetModel<IAchievementModel>()->GetCollectableAchievementsCount(
      context.GetModel<IPlayerModel>()->Level());
}

// Counts finished tasks and adds one for a reward whose required item is in the warehouse: 3
// finished tasks and an affordable reward give 4. No list counts as 0.
int CountCollectableGoals(const PresentationContext& context, const Shared<TaskListData>& list) {
  if (!list) return 0;
  const std::optional<TaskListReward>& reward = list->SessionData->TaskListReward;
  // The test for a reward comes first, as the optional must not be read while empty.
  const bool isAffordable = reward && context.GetModel<IWarehouseModel>()->HasEnough(reward->RequiredItem.ToArticle());
  return list->CountDoneTasks(context.ServerTime()) + (isAffordable ? 1 : 0);
}

}  // namespace

void AchievementsTabBehaviour::Init() {
  // Done once per Init and not in Refresh, so a redraw after a collect leaves the scroll position
  // alone.
  AchievementsParent->SetAnchoredPosition({0, 0});
  RegisterEvent<&AchievementsTabBehaviour::OnCollectAchievementReward>();
}

void AchievementsTabBehaviour::Show() {
  // While the achievements are inactive the rows stay as they are.
  if (Context()->GetModel<IAchievementModel>()->IsActive()) Refresh();
}

void AchievementsTabBehaviour::Close() { UnregisterEvent<&AchievementsTabBehaviour::OnCollectAchievementReward>(); }

std::string AchievementsTabBehaviour::GetHeaderText() const { return LocalizationProvider::Translate("GUI233"); }

int AchievementsTabBehaviour::EvaluateNotification() const { return CountCollectableAchievements(*Context()); }

IAchievementModel::List AchievementsTabBehaviour::Achievements() {
  return Context()->GetModel<IAchievementModel>()->GetSortedAchievements(Context()->GetModel<IPlayerModel>()->Level());
}

void AchievementsTabBehaviour::Refresh() {
  // The old rows go back to the pool before new ones are taken, which lets the same instances
  // serve again and prevents duplicates.
  ObjectPool::ReturnChildrenInstancesToPool(*AchievementsParent, AchievementInstancePrefab);
  for (const Shared<AchievementData>& achievement : Achievements())
    ObjectPool::RetrieveInstanceFromPool(*AchievementsParent, AchievementInstancePrefab).Init(achievement);
}

void AchievementsTabBehaviour::OnCollectAchievementReward(
    const AchievementModel::OnAchievementRewardCollectedEvent& event) {
  // Comes before the visibility test, because the notification matters even while another tab is
  // in front.
  DispatchNotification();
  if (!IsVisible()) return;
  AnimateCollect(event.Reward);  // first, while the tapped button is still in its place
  Refresh();
}

void AchievementsTabBehaviour::AnimateCollect(const RewardVO& reward) {
  // A reward without an article gets no animation.
  if (const std::optional<ItemVO> article = reward.First(ItemType::Article))
    Context()->ArticleAnimatorManager->AnimateCollect(article->ToArticle(), 0.5f);
}

void GoalsTabBehaviour::Awake() {
  _layoutAnimator = std::make_unique<TaskRows>(*TaskListElementParent, TaskListElementPrefab);
}

void GoalsTabBehaviour::Init() {
  // Looked up once here and then kept; the event handlers compare against this list.
  _taskListData = Context()->GetModel<ITaskListModel>()->FindTaskListByType(TaskListType);
  RegisterEvent<&GoalsTabBehaviour::OnTaskChange>();
  RegisterEvent<&GoalsTabBehaviour::OnRewardChanged>();
  RegisterEvent<&GoalsTabBehaviour::OnRewardClaimed>();
}

void GoalsTabBehaviour::Show() {
  _layoutAnimator->Show(_taskListData);
  // Without a list this passes an empty optional, which hides the reward element.
  ShowReward(_taskListData ? _taskListData->SessionData->TaskListReward : std::nullopt);
}

void GoalsTabBehaviour::Close() {
  UnregisterEvent<&GoalsTabBehaviour::OnTaskChange>();
  UnregisterEvent<&GoalsTabBehaviour::OnRewardChanged>();
  UnregisterEvent<&GoalsTabBehaviour::OnRewardClaimed>();
}

bool GoalsTabBehaviour::HasContent() const {
  // The tab needs a list, at least one task and a reward; if one of them is absent it has no
  // content.
  return _taskListData && !_taskListData->SessionData->Tasks.empty() && _taskListData->SessionData->TaskListReward;
}

std::string GoalsTabBehaviour::GetHeaderText() const { return LocalizationProvider::Translate("GUI683"); }

int GoalsTabBehaviour::EvaluateNotification() const { return CountCollectableGoals(*Context(), _taskListData); }

// The gate for all three handlers. It rejects events of other lists, and events that come while
// there is no list or the tab is hidden.
bool GoalsTabBehaviour::Shows(const TaskListEvents::ITaskListChangeEvent& event) const {
  return _taskListData && event.TaskListId == _taskListData->Id() && IsVisible();
}

void GoalsTabBehaviour::ShowReward(const std::optional<TaskListReward>& reward) const {
  TaskRewardElement->Object().SetActive(reward.has_value());
  // The list is read without a check here. That holds because a reward arrives only when there is
  // a list: Show passes none without it, and OnRewardChanged asks Shows first.
  if (reward) TaskRewardElement->Init(_taskListData->Id(), reward);
}

void GoalsTabBehaviour::OnTaskChange(const TaskListEvents::ITaskListChangeEvent& event) {
  if (Shows(event)) _layoutAnimator->Show(_taskListData);
}

void GoalsTabBehaviour::OnRewardChanged(const TaskListEvents::OnTaskListRewardChanged& event) {
  // Draws the reward that came with the event, not the one in the kept list.
  if (Shows(event)) ShowReward(event.TaskListReward);
}

void GoalsTabBehaviour::OnRewardClaimed(const TaskListEvents::OnTaskListRewardClaimed& event) {
  if (!Shows(event)) return;
  Context()->PopupManager->Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI182"), event.Reward);
}

void AchievementPopupNotificationBehaviour::OnEnable() {
  // Counts at once, as changes made while the object was disabled went unheard.
  Evaluate();
  RegisterEvent<&AchievementPopupNotificationBehaviour::OnTaskChange>();
  RegisterEvent<&AchievementPopupNotificationBehaviour::OnAchievementChange>();
}

void AchievementPopupNotificationBehaviour::OnDisable() {
  UnregisterEvent<&AchievementPopupNotificationBehaviour::OnTaskChange>();
  UnregisterEvent<&AchievementPopupNotificationBehaviour::OnAchievementChange>();
}

void AchievementPopupNotificationBehaviour::Evaluate() const {
  int count = 0;
  // Each bit of Notification adds its own count: with 3 both are added, so 2 goals and 4
  // achievements give 6.
  if ((Notification & TaskList) != 0)
    count += CountCollectableGoals(*Context(), Context()->GetModel<ITaskListModel>()->FindTaskListByType(TaskListType));
  if ((Notification & Achievements) != 0) count += CountCollectableAchievements(*Context());
  Badge->SetActive(count > 0);
  // The exclamation mark replaces the number in the text, while the count still decides whether
  // the badge is visible.
  Counter->Value = ShowExclamationMark ? "!" : std::to_string(count);
}
