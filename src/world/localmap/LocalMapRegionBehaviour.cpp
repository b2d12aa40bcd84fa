/*
 * Gathers the parts of a region and gives other code access to them by id or as a group.
 * CollectParts has to run before the rest, since the other methods work on the fields it fills.
 */
#include "world/localmap/LocalMapRegionBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "engine/audio/AudioSource.h"
#include "world/camera/CameraBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/trees/TreesRenderingBehaviour.h"

// Runs from Awake and again from LocalMapRegionHandler after a load, so the parts are present for
// listeners even if Awake has not run yet. Fields already filled are kept, which makes a repeated
// call change nothing.
void LocalMapRegionBehaviour::CollectParts() {
  if (Locations.empty()) Locations = Object().GetComponentsInChildren<LocalMapLocationBehaviour>(true);
  if (!StationBuilding) StationBuilding = Object().GetComponentInChildren<LocalMapStationBuildingBehaviour>(true);
  if (!MainCamera) MainCamera = Object().GetComponentInChildren<CameraBehaviour>(true);
}

void LocalMapRegionBehaviour::OnEnable() {
  // Each time the region is shown, its locations look up their targets anew and rebuild their
  // markers.
  for (const auto& location : Locations) location->Init();
}

void LocalMapRegionBehaviour::Start() {
  for (const auto& source : Object().GetComponentsInChildren<engine::AudioSource>(true)) {
    source->OutputGroup = Context()->SharedMaterialManager->SoundMixer();
  }
}

engine::Ref<TreesRenderingBehaviour> LocalMapRegionBehaviour::GetTreesRenderingBehaviour() const {
  return MainCamera ? MainCamera->GetComponent<TreesRenderingBehaviour>() : nullptr;
}

// Gives the first match if an id occurs twice, and null if it does not occur.
engine::Ref<LocalMapLocationBehaviour> LocalMapRegionBehaviour::FindLocation(std::int32_t locationId) const {
  const auto found = std::ranges::find_if(Locations, [&](const auto& item) { return item->LocationId == locationId; });
  return found == Locations.end() ? nullptr : *found;
}

void LocalMapRegionBehaviour::SetLocationsInteractionMask(const LocationMask& locationIds) {
  for (const auto& location : Locations) {
    // No mask enables every location, while an empty list disables them all. A mask of 4 and 9
    // leaves just those two clickable.
    location->SetClickInteraction(!locationIds || std::ranges::count(*locationIds, location->LocationId) > 0);
  }
}

void LocalMapRegionBehaviour::SetStationBuildingInteractable(bool value) {
  if (StationBuilding) StationBuilding->Interactable = value;
}
