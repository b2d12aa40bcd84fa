/*
 * Owns the list of columns that make up a track and answers questions about them, such as the
 * first one, their width and whether a reward is in view.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "ui/popups/events/track/EventPassDataConverter.h"
#include "ui/popups/events/track/EventPassVerticalRewardGroup.h"

/// The columns of a track.
class EventPassRewardGroupHandlerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::RectTransform> Viewport;
  engine::Ref<engine::RectTransform> Parent;
  engine::Ref<EventPassVerticalRewardGroup> VerticalRewardGroupPrefab;

  // Read from the prefab, so the width is known before a single column exists; the track's
  // segments are measured with it.
  float GetVerticalGroupWidth() const { return VerticalRewardGroupPrefab->GetTransform().AsRect()->SizeDelta().x; }
  void InstantiateRewards(const std::vector<EventPassVerticalGroupVO>& rewards, std::int32_t milestoneId);
  /// None on an empty track.
  engine::Ref<EventPassVerticalRewardGroup> FirstRewardGroup() const {
    return _instances.empty() ? nullptr : _instances.front();
  }

  /// The locks of the columns in view open one after the other.
  void AnimateUnlock(float delayBefore, float delayBetween) const;
  // Tests one point, the reward's position, so a column that is partly cut off can count either
  // way.
  bool IsRewardVisible(const engine::Transform& reward) const;

 private:
  // In track order, and valid until the next InstantiateRewards returns them to the pool.
  std::vector<engine::Ref<EventPassVerticalRewardGroup>> _instances;

  BOOST_DESCRIBE_CLASS(EventPassRewardGroupHandlerBehaviour, (), (Viewport, Parent, VerticalRewardGroupPrefab), (), ())
};
