#include "debug/scenes/RegionSelectorBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "debug/scenes/RegionLocationDebugBehaviour.h"
#include "model/definitions/RegionDefinition.h"
#include "world/camera/CameraBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapRegionBehaviour.h"
#include "world/localmap/LocalMapStationBuildingBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"

std::string RegionSelectorBehaviour::PathsOf(const std::string& address) {
  const std::string file = address.substr(0, address.find('.'));
  return "Paths/" + file.substr(file.find('/') + 1);
}

void RegionSelectorBehaviour::Start() {
  for (const auto& region : VornethBehavior<PresentationContext>::Context()->Definitions().GetRegionDefinitions()) {
    _regionAssets.push_back(AssetManager::ConstructRegionPrefabPath(region->Id));
  }
  FillRegionList();
}

void RegionSelectorBehaviour::FillRegionList() {
  TestSceneList(RegionListParent)
      .Fill(SelectionButtonPrefab, _regionAssets, engine::Bind<&RegionSelectorBehaviour::LoadRegion>(this));
}

void RegionSelectorBehaviour::LoadRegion(std::size_t index) {
  const std::string& address = _regionAssets.at(index);
  TestSceneList(RegionListParent).SelectOnly(index);
  Log::Debug("Loading Address: " + address);
  _loading = AssetManager::LoadAddressableAsset(address);
  _loading->WhenDone(engine::Bind<&RegionSelectorBehaviour::OnLoaded>(this));
}

void RegionSelectorBehaviour::OnLoaded(const engine::AssetRequest& request) {
  if (&request != _loading.get()) return;
  if (request.IsFailed()) return Log::Error(request.Error());
  TestVehiclesBehaviour->DespawnVehicles();
  if (_loadedRegion) _loadedRegion->Destroy();
  _loadedRegion = &engine::Instantiate(*request.Get<engine::SceneObject>(), &Object());
  RemoveGameParts();
  _loadedRegion->SetActive(true);
  ConnectRails(request.Key);
}

/// They would make markers, open popups and take the view from the orbit camera.
void RegionSelectorBehaviour::RemoveGameParts() const {
  const auto remove = [](engine::Component& component) {
    component.SetEnabled(false);
    engine::Destroy(component);
  };
  for (const auto& location : _loadedRegion->GetComponentsInChildren<LocalMapLocationBehaviour>(true)) {
    location->Object().AddComponent<RegionLocationDebugBehaviour>();
    remove(*location);
  }
  for (const auto& region : _loadedRegion->GetComponentsInChildren<LocalMapRegionBehaviour>(true)) remove(*region);
  for (const auto& home : _loadedRegion->GetComponentsInChildren<LocalMapStationBuildingBehaviour>(true)) remove(*home);
  for (const auto& camera : _loadedRegion->GetComponentsInChildren<CameraBehaviour>(true)) {
    camera->Object().SetActive(false);
  }
}

void RegionSelectorBehaviour::ConnectRails(const std::string& address) const {
  const std::string path = PathsOf(address);
  const auto ownRails = engine::Engine::Get().GetResources().Load<NavigationManagerBehaviour>(path);
  const engine::Ref<NavigationManagerBehaviour> navigation =
      ownRails ? &engine::Instantiate(ownRails, _loadedRegion.get())
               : _loadedRegion->GetComponentInChildren<NavigationManagerBehaviour>(true).get();
  if (!navigation || !navigation->Paths) {
    Log::Error("No path asset found at " + path + ". Neither in the loaded region.");
    return PathSelectorBehaviour->ShowError();
  }
  TestVehiclesBehaviour->SetVehicleManagers(_loadedRegion->GetComponentInChildren<TrainManagerBehaviour>(true),
                                            navigation);
  std::vector<std::string> names;
  for (const NavigationLocationPoint& point : navigation->Paths->LocationPoints) names.push_back(point.Name);
  PathSelectorBehaviour->PopulateLists(std::move(names));
}
