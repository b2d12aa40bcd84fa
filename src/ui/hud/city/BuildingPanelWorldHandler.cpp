/*
 * Carries out in the world what a building panel asks for: it steers the station camera,
 * highlights buildings and parcels, hides markers and shows a ghost of a building to be placed.
 * PlaceBuilding picks a parcel and shows the ghost there; a tap on a free parcel then moves either
 * the ghost or, by a command, the placed building. LastSelectedParcel links these steps.
 * RestoreWorld ends the editing by undoing the camera, highlight, marker and ghost changes.
 */
#include "ui/hud/city/BuildingPanelWorldHandler.h"

#include "app/effects/MarkerManager.h"
#include "app/effects/SharedMaterialManager.h"
#include "app/main/HurryAnswer.h"
#include "app/presentation/CityManager.h"
#include "app/screens/ScreenManager.h"
#include "model/city/CityBuildingCommands.h"
#include "ui/hud/city/BuildingEditing.h"
#include "ui/hud/cityloop/EditableBuildingAdapter.h"
#include "world/camera/CameraBehaviour.h"
#include "world/city/CityBuildingBehaviour.h"
#include "world/station/StationWorldScreenBehaviour.h"

IBuildingsManager& BuildingPanelWorldHandler::CityBuildingsManager() const {
  // Dereferenced without a test, so the manager must exist; RestoreWorld tests for it before it
  // comes here.
  return *_context.CityManager->BuildingsManagerBehaviour;
}

// Empty when no screen is active or there is no station screen, so callers test the result before
// use.
engine::Ref<CameraBehaviour> BuildingPanelWorldHandler::GetStationCamera() const {
  if (!_context.ScreenManager->ActiveBehaviour) return {};
  const auto screen = _context.ScreenManager->GetSpecificScreen<StationWorldScreenBehaviour>();
  return screen ? screen->MainCamera() : nullptr;
}

void BuildingPanelWorldHandler::PlaySelected(const IBuildingData& building) const {
  const auto object = CityBuildingsManager().GetCityBuildingBehaviourByInstanceId(building.InstanceId());
  // Without an object in the world, the parcel's state is left as it is too.
  if (!object) return;
  CityBuildingsManager().SetBuildingStateOnParcel(building.ParcelNumber(), false);
  object->PlaySelected();
}

void BuildingPanelWorldHandler::FocusBuilding(const IBuildingData& building,
                                              const engine::Ref<engine::Transform>& transform) const {
  // The object may have been replaced by its model since the tap.
  GoTo(transform ? transform : CityBuildingsManager().GetCityBuildingTransform(building.InstanceId()), true);
  // Has to follow GoTo, which clears the highlights.
  _context.SharedMaterialManager->HighlightCityBuilding(building.InstanceId(), true);
  _context.MarkerManager->SetActive(false);
}

void BuildingPanelWorldHandler::SetBuildingSelected(const IBuildingData& building,
                                                    const engine::Ref<engine::Transform>& transform) const {
  PlaySelected(building);
  FocusBuilding(building, transform);
}

void BuildingPanelWorldHandler::WatchBuilding(const engine::Ref<engine::Transform>& transform) const {
  const auto camera = GetStationCamera();
  // IsFollowing is read before GoTo starts a new follow. The full zoom is thus forced only on a
  // camera that wasn't following yet; going from one building to the next doesn't force it.
  GoTo(transform, camera && !camera->IsFollowing());
}

void BuildingPanelWorldHandler::GoTo(const engine::Ref<engine::Transform>& transform, bool zoomIn) const {
  // Done before the camera is looked up, so old highlights go even without a station camera.
  _context.SharedMaterialManager->ClearHighlights();
  const auto camera = GetStationCamera();
  if (!camera) return;
  camera->GoOnFromHere();
  // Ends the custom transform that OfferParcels may have set, before the camera starts to follow.
  camera->DisableCustomTransform();
  // A null transform starts no new follow, but the camera has already left its custom transform.
  if (transform) camera->StartFollowing(transform, {.ForceFullZoomIn = zoomIn, .LockPan = true});
}

void BuildingPanelWorldHandler::AwaitBuilding(std::int32_t parcelNumber) const {
  CityBuildingsManager().KeepGhostCityBuilding(parcelNumber);
  HurryAnswer(_context);
}

void BuildingPanelWorldHandler::OfferParcels() const {
  _context.SharedMaterialManager->ClearHighlights();
  CityBuildingsManager().HighlightEmptyParcels();
  // Lasts until GoTo or RestoreWorld disables it.
  if (const auto camera = GetStationCamera()) camera->EnableCustomTransform(CityBuildingsManager().CityCamera(), true);
  _context.MarkerManager->SetActive(false);
}

void BuildingPanelWorldHandler::EditBuildingPosition(const IBuildingData& building) const {
  OfferParcels();
  // OfferParcels clears the highlights, so the building is marked after it.
  _context.SharedMaterialManager->HighlightCityBuilding(building.InstanceId(), true);
}

void BuildingPanelWorldHandler::RestoreWorld() const {
  // A panel is also hidden when the scenes are taken down.
  if (!_context.CityManager->BuildingsManagerBehaviour || !_context.SharedMaterialManager->ActiveBehaviour) return;
  _context.SharedMaterialManager->ClearHighlights();
  // The camera may be missing while the rest still has to be restored.
  if (const auto camera = GetStationCamera()) {
    camera->DisableCustomTransform();
    camera->StopFollowing();
    camera->ZoomOut();
  }
  _context.MarkerManager->SetActive(true);
  CityBuildingsManager().DestroyGhostCityBuilding();
}

void BuildingPanelWorldHandler::PlaceBuilding(const EditableBuildingAdapter& building) {
  OfferParcels();
  const auto city = _context.GetModel<ICityLoopModel>();
  // The last parcel is kept if it is still free, where -1 as instance id means no building. With
  // parcel 4 free the ghost goes to 4; with 4 taken, or a negative parcel, the model is asked for
  // an empty one.
  if (LastSelectedParcel < 0 || city->GetBuildingInstanceIdByParcelNumber(LastSelectedParcel) != -1) {
    city->TryGetEmptyParcel(LastSelectedParcel);
  }
  // A building that has an instance keeps its rotation; a new one starts at 0.
  ShowPreview(building, building.Instance ? building.Instance->Rotation() : 0);
}

void BuildingPanelWorldHandler::OnParcelClickedActivePanel(const EditableBuildingAdapter& building,
                                                           std::int32_t parcelNumber) {
  // A taken parcel is ignored, be it taken by another building or by this one.
  if (_context.GetModel<ICityLoopModel>()->GetBuildingInstanceIdByParcelNumber(parcelNumber) != -1) return;
  // Not placed yet, so just the preview moves and no command is sent.
  if (!building.HasBeenPlaced()) {
    // Comes first, because ShowPreview takes its parcel from LastSelectedParcel.
    SetParcelSelected(parcelNumber);
    return ShowPreview(building, 0);
  }
  // Instance is dereferenced from here on, which relies on HasBeenPlaced. A tap during an
  // animation is dropped, not kept for later.
  if (BuildingEditing::IsAnimating(_context, *building.Instance)) return;
  _context.ProcessCommand(
      MoveBuildingToParcelData{{.Parcel = parcelNumber, .BuildingId = building.Instance->InstanceId()}});
  // The move changes which parcels are empty, so they are highlighted anew.
  CityBuildingsManager().HighlightEmptyParcels();
}

engine::Ref<engine::Transform> BuildingPanelWorldHandler::GetLastSelectedParcelTransform() const {
  return CityBuildingsManager().GetParcelTransform(LastSelectedParcel);
}

// Takes no parcel of its own; LastSelectedParcel must be settled before the call.
void BuildingPanelWorldHandler::ShowPreview(const EditableBuildingAdapter& building, std::int32_t rotation) const {
  CityBuildingsManager().CreateGhostCityBuilding(building.Definition->Id, building.Level, LastSelectedParcel, rotation);
}
