#pragma once
#include "debug/scenes/TestVehiclesBehaviour.h"
#include "engine/assets/AssetRequest.h"

/// Shows one region of the map alone, and gives its rails to the vehicle tools.
class RegionSelectorBehaviour : public engine::Component {
 public:
  engine::Ref<TestSceneButtonBehaviour> SelectionButtonPrefab;
  engine::Ref<engine::Transform> RegionListParent;
  engine::Ref<::TestVehiclesBehaviour> TestVehiclesBehaviour;
  engine::Ref<::PathSelectorBehaviour> PathSelectorBehaviour;

  /// "Paths/Region_1" for "RegionPrefabs/Region_1.prefab".
  static std::string PathsOf(const std::string& address);

  void Start() override;
  void FillRegionList();
  void LoadRegion(std::size_t index);

 private:
  void OnLoaded(const engine::AssetRequest& request);
  void RemoveGameParts() const;
  void ConnectRails(const std::string& address) const;

  std::vector<std::string> _regionAssets;
  engine::AssetHandle _loading;  ///< the latest
  engine::Ref<engine::SceneObject> _loadedRegion;

  BOOST_DESCRIBE_CLASS(RegionSelectorBehaviour, (),
                       (SelectionButtonPrefab, RegionListParent, TestVehiclesBehaviour, PathSelectorBehaviour), (), ())
};
