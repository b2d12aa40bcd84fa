/*
 * Switches the map between regions and limits how many stay in memory. Showing, loading and
 * lookups reach a region through its handler, which is created on first use and then kept. Loading
 * also queues the region's id, but frees nothing by itself: the queue is trimmed when
 * UnloadUnusedRegions is called.
 */
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

void LocalMapWorldScreenBehaviour::Show(const ScreenDetails& details) {
  const auto* parameters = dynamic_cast<const LocalMapInitParameters*>(details.get());
  Show(parameters != nullptr ? parameters->Region : DefaultRegionId);
}

void LocalMapWorldScreenBehaviour::Show(std::int32_t regionId) {
  // The new id is stored before the old region is switched off. On the first show the old id is 0,
  // so a handler for region 0 is created just to be switched off.
  SetRegionActive(std::exchange(_activeRegionId, regionId), false);
  SetRegionActive(regionId, true);
}

LocalMapRegionHandler& LocalMapWorldScreenBehaviour::Handler(std::int32_t regionId) {
  // An existing handler is left as it is. std::map does not move its elements, so the reference
  // stays valid when more regions are added.
  return _regionHandlers.try_emplace(regionId, *Context(), regionId).first->second;
}

engine::AssetHandle LocalMapWorldScreenBehaviour::LoadRegion(std::int32_t regionId) {
  AddToUnloadQueue(regionId);
  return Handler(regionId).LoadAsync(GetTransform());
}

void LocalMapWorldScreenBehaviour::AddToUnloadQueue(std::int32_t regionId) {
  // The default region is kept out of the queue, so trimming cannot unload it.
  if (regionId > DefaultRegionId) RegionHistory.push_back(regionId);
}

std::function<std::string()> LocalMapWorldScreenBehaviour::GetRegionDownloadProgressFunction(std::int32_t regionId) {
  return [handler = engine::Ref(&Handler(regionId))] { return handler->GetReadableDownloadProgress(); };
}

void LocalMapWorldScreenBehaviour::UnloadUnusedRegions() {
  // With 2, 3 and 4 queued, 2 is taken off and unloaded unless it is active, while 3 and 4 stay.
  for (; RegionHistory.size() > HistoryLength; RegionHistory.pop_front()) UnloadRegion(RegionHistory.front());
}

void LocalMapWorldScreenBehaviour::UnloadRegion(std::int32_t regionId) {
  if (regionId != _activeRegionId) Handler(regionId).Unload();
}

engine::Ref<CameraBehaviour> LocalMapWorldScreenBehaviour::GetMainCamera() {
  const auto region = ActiveRegion();
  if (!region) return {};
  return region->MainCamera;
}

engine::Ref<LocalMapLocationBehaviour> LocalMapWorldScreenBehaviour::GetLocationByLocationIdInActiveRegion(
    std::int32_t locationId) {
  const auto region = ActiveRegion();
  if (!region) return {};
  return region->FindLocation(locationId);
}

engine::Ref<engine::Transform> LocalMapWorldScreenBehaviour::GetTransformOfStationBuildingInActiveRegion() {
  const auto region = ActiveRegion();
  return region && region->StationBuilding ? &region->StationBuilding->GetTransform() : nullptr;
}

void LocalMapWorldScreenBehaviour::SetLocationsInteractionMask(const LocationMask& locationIds) {
  // Merely asking about a region creates its handler, so each one is checked before its behaviour
  // is used.
  for (const auto& [id, handler] : _regionHandlers) {
    if (handler.IsLoaded()) handler.Behaviour()->SetLocationsInteractionMask(locationIds);
  }
}

void LocalMapWorldScreenBehaviour::SetStationBuildingInteractable(bool value) {
  for (const auto& [id, handler] : _regionHandlers) {
    if (handler.IsLoaded()) handler.Behaviour()->SetStationBuildingInteractable(value);
  }
}
