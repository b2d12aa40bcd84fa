#include "ui/hud/city/BuildingPanelWorldHandler.h"

#include "app/managers/CityManager.h"
#include "app/managers/MarkerManager.h"
#include "app/managers/ScreenManager.h"
#include "app/managers/SharedMaterialManager.h"
#include "model/city/CityBuildings.h"
#include "world/camera/CameraBehaviour.h"
#include "world/city/CityBuildingBehaviour.h"
#include "world/station/StationWorldScreenBehaviour.h"

namespace BuildingPanelWorldHandler {

IBuildingsManager& Buildings(const PresentationContext& context) {
  return *context.CityManager->BuildingsManagerBehaviour;
}

engine::Ref<CameraBehaviour> GetStationCamera(const PresentationContext& context) {
  if (!context.ScreenManager->ActiveBehaviour) return {};
  const auto screen = context.ScreenManager->GetSpecificScreen<StationWorldScreenBehaviour>();
  return screen ? screen->MainCamera() : nullptr;
}

void PlaySelected(const PresentationContext& context, const IBuildingData& building) {
  const auto object = Buildings(context).GetCityBuildingBehaviourByInstanceId(building.InstanceId());
  if (!object) return;
  Buildings(context).SetBuildingStateOnParcel(building.ParcelNumber(), false);
  object->PlaySelected();
}

void FocusBuilding(const PresentationContext& context, const IBuildingData& building,
                   const engine::Ref<engine::Transform>& transform) {
  // The object may have been replaced by its model since the tap.
  ZoomOnBuilding(context, transform ? transform : Buildings(context).GetCityBuildingTransform(building.InstanceId()));
  context.SharedMaterialManager->HighlightCityBuilding(building.InstanceId(), true);
  context.MarkerManager->SetActive(false);
}

void ZoomOnBuilding(const PresentationContext& context, const engine::Ref<engine::Transform>& transform) {
  context.SharedMaterialManager->ClearHighlights();
  const auto camera = GetStationCamera(context);
  if (!camera) return;
  camera->DisableCustomTransform();
  if (transform) camera->StartFollowing(transform, true, true, false);
}

void OfferParcels(const PresentationContext& context) {
  context.SharedMaterialManager->ClearHighlights();
  Buildings(context).HighlightEmptyParcels();
  if (const auto camera = GetStationCamera(context))
    camera->EnableCustomTransform(Buildings(context).CityCamera(), true);
  context.MarkerManager->SetActive(false);
}

void EditBuildingPosition(const PresentationContext& context, const IBuildingData& building) {
  OfferParcels(context);
  context.SharedMaterialManager->HighlightCityBuilding(building.InstanceId(), true);
}

void RestoreWorld(const PresentationContext& context) {
  // A panel is also hidden when the scenes are taken down.
  if (!context.CityManager->BuildingsManagerBehaviour || !context.SharedMaterialManager->ActiveBehaviour) return;
  context.SharedMaterialManager->ClearHighlights();
  if (const auto camera = GetStationCamera(context)) {
    camera->DisableCustomTransform();
    camera->StopFollowing();
    camera->ZoomOut();
  }
  context.MarkerManager->SetActive(true);
  Buildings(context).DestroyGhostCityBuilding();
}

bool IsAnimating(const PresentationContext& context, const IBuildingData& building) {
  return Buildings(context).IsCityBuildingBehaviourPlayingAnyAnimation(building.InstanceId());
}

bool CanMoveToInventory(const PresentationContext& context, const IBuildingData& building) {
  return !building.UpgradeTask() && !IsAnimating(context, building);
}

std::int32_t NextRotation(const IBuildingData& building) { return (building.Rotation() + 270) % 360; }

}  // namespace BuildingPanelWorldHandler
