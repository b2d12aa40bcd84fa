#pragma once
#include "debug/scenes/TestSceneButtonBehaviour.h"
#include "engine/tasks/LatestRequest.h"
#include "model/articles/ArticleUtils.h"
#include "world/camera/MouseOrbitImproved.h"

/// Shows one building of a list under the orbit camera.
class BuildingTestSceneMaster : public engine::Component {
 public:
  std::string AddressablesFolder{GlobalConstants::CityBuildingsAssetFolder};
  engine::Ref<engine::SceneObject> LoadingIndicator;
  engine::Ref<MouseOrbitImproved> Camera;
  engine::Ref<engine::Transform> BuildingList;
  engine::Ref<TestSceneButtonBehaviour> SelectionButtonPrefab;

  void Start() override;
  void FillBuildingUiList();
  void OnButtonClick(std::size_t index);
  void UpdateButtonVisuals(std::size_t index) const { TestSceneList(BuildingList).SelectOnly(index); }
  void InstantiateBuilding(const std::string& name);

 private:
  std::vector<std::string> _buildingAssets;
  std::size_t _selectedBuilding = 0;
  engine::Ref<engine::SceneObject> _instance;
  engine::LatestRequest _request;

  BOOST_DESCRIBE_CLASS(BuildingTestSceneMaster, (),
                       (AddressablesFolder, LoadingIndicator, Camera, BuildingList, SelectionButtonPrefab), (),
                       (_buildingAssets))
};
