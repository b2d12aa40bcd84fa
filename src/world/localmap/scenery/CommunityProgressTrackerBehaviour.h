#pragma once
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"

/// Offers the launch of a community's building once the player's team has come far enough. It looks whenever the
/// building is shown.
class CommunityProgressTrackerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;

 private:
  void OfferLaunch();

  std::int32_t _communityId = 0;
  bool _hasCommunityProgressRequirement = false;
  float _progressRequirement = 100;
  engine::Ref<EventBuildingCustomAnimationBehaviour> _animation;

  BOOST_DESCRIBE_CLASS(CommunityProgressTrackerBehaviour, (), (), (),
                       (_communityId, _hasCommunityProgressRequirement, _progressRequirement, _animation))
};
