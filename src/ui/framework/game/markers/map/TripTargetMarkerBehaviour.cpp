/*
 * Keeps the trip display of the map markers current. The derived classes call FollowTrips at the
 * end of Init, and each event then leads to their own Refresh, which calls SetOnTripState with the
 * location.
 */
#include "ui/framework/game/markers/map/TripTargetMarkerBehaviour.h"

#include "app/presentation/ActiveTrainManager.h"
#include "app/settings/PlayerPrefsManager.h"

void TripTargetMarkerBehaviour::FollowTrips() {
  RegisterEvent<&TripTargetMarkerBehaviour::OnChanged<TrainModel::OnTrainDispatchedEvent>>();
  RegisterEvent<&TripTargetMarkerBehaviour::OnChanged<ActiveTrainManager::OnTrainTripFinishedEvent>>();
  // Whether a job is new is asked of PlayerPrefsManager, so a change there can alter a job's
  // marker.
  RegisterEvent<&TripTargetMarkerBehaviour::OnChanged<PlayerPrefsManager::OnPlayerPrefsChangedEvent>>();
}

void TripTargetMarkerBehaviour::SetOnTripState(std::int32_t locationId) {
  const bool isOnTrip = Context()->ActiveTrainManager->IsOnTripToLocation(locationId);
  PlayAnim(isOnTrip ? OnTripAnimationState : IdleAnimationState);
  for (const engine::Ref<engine::SceneObject>& indicator : OnTripIndicators) {
    // Empty entries in the list are skipped.
    if (indicator) indicator->SetActive(isOnTrip);
  }
}
