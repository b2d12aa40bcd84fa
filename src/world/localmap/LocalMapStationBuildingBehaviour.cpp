#include "world/localmap/LocalMapStationBuildingBehaviour.h"

#include "app/managers/InputManager.h"
#include "app/managers/MarkerManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "ui/framework/markers/map/StationMarkerBehavior.h"

void LocalMapStationBuildingBehaviour::OnEnable() {
  Context()->MarkerManager->CreateMarker<StationMarkerBehavior>(
      GetTransform(), {engine::Bind<&LocalMapStationBuildingBehaviour::OnBuildingClicked>(this)});
}

void LocalMapStationBuildingBehaviour::OnDisable() {
  if (Context()) Context()->MarkerManager->DestroyMarker(GetTransform());
}

void LocalMapStationBuildingBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnBuildingClicked();
}

void LocalMapStationBuildingBehaviour::OnBuildingClicked() {
  if (Interactable) Context()->ScreenNavigatorManager->NavigateToStation(ScreenInitParameters::UseTransition::Yes);
}
