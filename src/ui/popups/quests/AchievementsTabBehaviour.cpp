/*
 * Lists the achievements for the level of the player and keeps the tab's notification current.
 * Show and a collected reward rebuild the whole list, while a plain update just sends the
 * notification on and leaves the rows to redraw themselves. So the order of the rows changes on a
 * rebuild, not under the finger of the player. Init and Close have to come in pairs, as they
 * register and unregister the same two events.
 */
#include "ui/popups/quests/AchievementsTabBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/quests/AchievementInstanceBehaviour.h"
#include "utils/scene/ObjectPool.h"

void AchievementsTabBehaviour::Init() {
  // Back to the start of the list on Init; Refresh does not touch the position, so a collect does
  // not make the list jump.
  AchievementsParent->SetAnchoredPosition({0, 0});
  RegisterEvent<&AchievementsTabBehaviour::OnCollectAchievementReward>();
  RegisterEvent<&AchievementsTabBehaviour::OnAchievementUpdated>();
}

void AchievementsTabBehaviour::Show() {
  if (Context()->GetModel<IAchievementModel>()->IsActive()) Refresh();
}

void AchievementsTabBehaviour::Close() {
  UnregisterEvent<&AchievementsTabBehaviour::OnCollectAchievementReward>();
  UnregisterEvent<&AchievementsTabBehaviour::OnAchievementUpdated>();
}

std::string AchievementsTabBehaviour::GetHeaderText() const { return LocalizationProvider::Translate("GUI233"); }

int AchievementsTabBehaviour::CountCollectable() {
  // The same level that Achievements uses, so count and list are asked for the same player state.
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  return Context()->GetModel<IAchievementModel>()->GetCollectableAchievementsCount(level);
}

IAchievementModel::List AchievementsTabBehaviour::Achievements() {
  return Context()->GetModel<IAchievementModel>()->GetSortedAchievements(Context()->GetModel<IPlayerModel>()->Level());
}

void AchievementsTabBehaviour::Refresh() {
  // Rows are returned before the loop takes any, or each refresh would add a second set below the
  // first.
  ObjectPool::ReturnChildrenInstancesToPool(*AchievementsParent, AchievementInstancePrefab);
  for (const Shared<AchievementData>& achievement : Achievements())
    ObjectPool::RetrieveInstanceFromPool(*AchievementsParent, AchievementInstancePrefab).Init(achievement);
}

void AchievementsTabBehaviour::OnCollectAchievementReward(
    const AchievementModel::OnAchievementRewardCollectedEvent& event) {
  // Sent even when the tab is hidden; the animation and the rebuild below need it visible.
  DispatchNotification();
  if (!IsVisible()) return;
  AnimateCollect(event.Reward);  // first, while the tapped button is still in its place
  Refresh();
}

void AchievementsTabBehaviour::AnimateCollect(const RewardVO& reward) {
  // Only the first article of the reward is animated, and a reward without one is skipped.
  if (const std::optional<ItemVO> article = reward.First(ItemType::Article))
    Context()->ArticleAnimatorManager->AnimateCollect(article->ToArticle(), 0.5f);
}
