/*
 * Shows one task list with its reward and reacts to changes in it. Awake builds the row animator,
 * Init finds the list by its type and registers three events, and Show draws both parts. Each
 * handler first asks Shows whether the event concerns the visible list. A null list is allowed
 * throughout: nothing is counted, the reward is hidden and the tab has no content.
 */
#include "ui/popups/quests/GoalsTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/rewards/ClaimedReward.h"
#include "ui/popups/quests/TaskRewardElementBehaviour.h"

void GoalsTabBehaviour::Awake() {
  // Has to exist before Show, which uses it without a check.
  _layoutAnimator = std::make_unique<TaskRows>(*TaskListElementParent, TaskListElementPrefab);
}

void GoalsTabBehaviour::Init() {
  _taskListData = Context()->GetModel<ITaskListModel>()->FindTaskListByType(TaskListType);
  RegisterEvent<&GoalsTabBehaviour::OnTaskChange>();
  RegisterEvent<&GoalsTabBehaviour::OnRewardChanged>();
  RegisterEvent<&GoalsTabBehaviour::OnRewardClaimed>();
}

void GoalsTabBehaviour::Show() {
  _layoutAnimator->Show(_taskListData);
  // The empty optional stands in for a missing list, so ShowReward never reaches the id of a null
  // list.
  ShowReward(_taskListData ? _taskListData->SessionData->TaskListReward : std::nullopt);
}

void GoalsTabBehaviour::Close() {
  UnregisterEvent<&GoalsTabBehaviour::OnTaskChange>();
  UnregisterEvent<&GoalsTabBehaviour::OnRewardChanged>();
  UnregisterEvent<&GoalsTabBehaviour::OnRewardClaimed>();
}

bool GoalsTabBehaviour::HasContent() const {
  // The null test leads, since the two after it read through the pointer.
  return _taskListData && !_taskListData->SessionData->Tasks.empty() && _taskListData->SessionData->TaskListReward;
}

std::string GoalsTabBehaviour::GetHeaderText() const { return LocalizationProvider::Translate("GUI683"); }

int GoalsTabBehaviour::CountCollectable(const Shared<TaskListData>& list) {
  if (!list) return 0;
  const std::optional<TaskListReward>& reward = list->SessionData->TaskListReward;
  // One more is added when the warehouse holds the required item: 2 finished tasks then give 3,
  // and without the item 2.
  const bool isAffordable =
      reward && Context()->GetModel<IWarehouseModel>()->HasEnough(reward->RequiredItem.ToArticle());
  return list->CountDoneTasks(Context()->ServerTime()) + (isAffordable ? 1 : 0);
}

bool GoalsTabBehaviour::Shows(const TaskListEvents::ITaskListChangeEvent& event) const {
  // Both reward events convert to this common type, so one test serves all three handlers.
  return _taskListData && event.TaskListId == _taskListData->Id() && IsVisible();
}

void GoalsTabBehaviour::ShowReward(const std::optional<TaskListReward>& reward) const {
  // The element is switched on before it is filled, and switched off when there is no reward.
  TaskRewardElement->Object().SetActive(reward.has_value());
  if (reward) TaskRewardElement->Init(_taskListData->Id(), reward);
}

void GoalsTabBehaviour::OnTaskChange(const TaskListEvents::ITaskListChangeEvent& event) {
  if (Shows(event)) _layoutAnimator->Show(_taskListData);
}

void GoalsTabBehaviour::OnRewardChanged(const TaskListEvents::OnTaskListRewardChanged& event) {
  if (Shows(event)) ShowReward(event.TaskListReward);
}

void GoalsTabBehaviour::OnRewardClaimed(const TaskListEvents::OnTaskListRewardClaimed& event) {
  // A claim that arrives while the tab is hidden shows no reward window, and it is not made up for
  // later.
  if (!Shows(event)) return;
  ClaimedReward::Show(LocalizationProvider::Translate("GUI182"), event.Reward);
}
