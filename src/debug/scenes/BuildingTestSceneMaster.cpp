#include "debug/scenes/BuildingTestSceneMaster.h"

#include "app/presentation/AssetManager.h"

void BuildingTestSceneMaster::Start() {
  FillBuildingUiList();
  if (!_buildingAssets.empty()) InstantiateBuilding(_buildingAssets[_selectedBuilding]);
  LoadingIndicator->SetActive(false);
}

void BuildingTestSceneMaster::FillBuildingUiList() {
  TestSceneList(BuildingList)
      .Fill(SelectionButtonPrefab, _buildingAssets, engine::Bind<&BuildingTestSceneMaster::OnButtonClick>(this));
  UpdateButtonVisuals(_selectedBuilding);
}

void BuildingTestSceneMaster::OnButtonClick(std::size_t index) {
  _selectedBuilding = index;
  UpdateButtonVisuals(index);
  InstantiateBuilding(_buildingAssets.at(index));
}

void BuildingTestSceneMaster::InstantiateBuilding(const std::string& name) {
  if (_instance) AssetManager::ReleaseAddressableInstance(std::exchange(_instance, nullptr));
  const auto show = [this, isLatest = _request.Begin()](engine::SceneObject& building) {
    if (!isLatest()) return AssetManager::ReleaseAddressableInstance(&building);
    _instance = &building;
    Camera->Target = &building.GetTransform();
  };
  AssetManager::InstantiateAddressableAsset(AddressablesFolder + name + ".prefab", &Object(),
                                            engine::Delegate<engine::SceneObject&>(show).OwnedBy(this));
}
