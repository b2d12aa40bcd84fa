/*
 * Gives the station building a marker while it is enabled and sends the player to the station on a
 * click. Marker and building share OnBuildingClicked, so switching Interactable off blocks both.
 */
#include "world/localmap/LocalMapStationBuildingBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/framework/game/markers/map/StationMarkerBehavior.h"

void LocalMapStationBuildingBehaviour::OnEnable() {
  Context()->MarkerManager->CreateMarker<StationMarkerBehavior>(
      GetTransform(), {engine::Bind<&LocalMapStationBuildingBehaviour::OnBuildingClicked>(this)});
}

void LocalMapStationBuildingBehaviour::OnDisable() {
  // The context may already be gone when the building is disabled during teardown.
  if (Context()) Context()->MarkerManager->DestroyMarker(GetTransform());
}

void LocalMapStationBuildingBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnBuildingClicked();
}

void LocalMapStationBuildingBehaviour::OnBuildingClicked() {
  if (Interactable) Context()->ScreenNavigatorManager->NavigateToStation(ScreenInitParameters::UseTransition::Yes);
}
