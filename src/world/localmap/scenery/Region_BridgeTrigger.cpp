/*
 * Counts the train colliders inside the trigger, and opens or closes the animation when the count
 * leaves or reaches zero.
 */
#include "world/localmap/scenery/Region_BridgeTrigger.h"

#include "world/trains/AITrainVehicleBehaviour.h"

bool IsTrainCollider(const engine::Collider& collider) {
  return static_cast<bool>(collider.Object().GetComponentInParent<AITrainVehicleBehaviour>());
}

void Region_BridgeTrigger::OnTriggerEnter(engine::Collider& other) {
  // Two wagons count 1, then 2, so it opens once and closes when both have left.
  if (RegionAnimationHandler && IsTrainCollider(other) && ++_vehiclesInVicinity == 1) RegionAnimationHandler->Open();
}

void Region_BridgeTrigger::OnTriggerExit(engine::Collider& other) {
  if (RegionAnimationHandler && IsTrainCollider(other) && --_vehiclesInVicinity == 0) RegionAnimationHandler->Close();
}
