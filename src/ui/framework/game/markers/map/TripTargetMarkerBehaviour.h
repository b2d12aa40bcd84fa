#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// Base of the markers of places that take trains: they show when one is on its way.
class TripTargetMarkerBehaviour : public MarkerBehaviour {
 public:
  void OnEnable() override { Refresh(); }

 protected:
  virtual void Refresh() {}
  /// Refreshes from now on when a train leaves or arrives, or a job has been looked at.
  void FollowTrips();
  void SetOnTripState(std::int32_t locationId);

 private:
  template <class E>
  void OnChanged(const E&) {
    Refresh();
  }

  std::vector<engine::Ref<engine::SceneObject>> OnTripIndicators;
  std::string IdleAnimationState;
  std::string OnTripAnimationState;
  BOOST_DESCRIBE_CLASS(TripTargetMarkerBehaviour, (MarkerBehaviour), (), (),
                       (OnTripIndicators, IdleAnimationState, OnTripAnimationState))
};
