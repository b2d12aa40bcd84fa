/*
 * Fills a track with pooled columns, one per entry and in the same order, and staggers their
 * unlock animations.
 */
#include "ui/popups/events/track/EventPassRewardGroupHandlerBehaviour.h"

#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "utils/scene/ObjectPool.h"

void EventPassRewardGroupHandlerBehaviour::InstantiateRewards(const std::vector<EventPassVerticalGroupVO>& rewards,
                                                              std::int32_t milestoneId) {
  // The exchange leaves the list empty before the old columns go back, so the loop below starts
  // from nothing.
  ObjectPool::ReturnInstancesToPool(std::exchange(_instances, {}), VerticalRewardGroupPrefab);
  for (const EventPassVerticalGroupVO& reward : rewards) {
    auto& column = ObjectPool::RetrieveInstanceFromPool(*Parent, VerticalRewardGroupPrefab);
    column.Object().SetActive(true);
    column.Init(reward, milestoneId);
    _instances.push_back(&column);
  }
}

void EventPassRewardGroupHandlerBehaviour::AnimateUnlock(float delayBefore, float delayBetween) const {
  // The visibility test reads positions, which have to be settled first.
  engine::RebuildLayout(*Parent);
  float delay = delayBefore;
  for (const engine::Ref<EventPassVerticalRewardGroup>& column : _instances) {
    if (!IsRewardVisible(column->GetTransform())) continue;
    column->UpperItem->PlayUnlockAnimation(delay);
    // Only columns in view use up time: with 0.5 before and 0.1 between, the first two visible
    // ones start at 0.5 and 0.6.
    delay += delayBetween;
  }
}

bool EventPassRewardGroupHandlerBehaviour::IsRewardVisible(const engine::Transform& reward) const {
  return Viewport->LocalRect().Contains(engine::Vector2(Viewport->PointToLocal(reward.Position())));
}
