#pragma once
#include "engine/world/Collider.h"
#include "world/localmap/scenery/Region_AnimationHandler.h"

/// Keeps an animation open while a train is inside its object's trigger.
class Region_BridgeTrigger : public engine::Component, public engine::ITriggerHandler {
 public:
  static constexpr reflect::FormerName FormerNames[] = {
      {"Reflection_RegionAnimationHandler", "RegionAnimationHandler"}};

  engine::Ref<Region_AnimationHandler> RegionAnimationHandler;

  void OnTriggerEnter(engine::Collider& other) override;
  void OnTriggerExit(engine::Collider& other) override;

 private:
  int _vehiclesInVicinity = 0;

  BOOST_DESCRIBE_CLASS(Region_BridgeTrigger, (), (RegionAnimationHandler), (), ())
};

/// Whether the collider belongs to a locomotive or a wagon.
bool IsTrainCollider(const engine::Collider& collider);
