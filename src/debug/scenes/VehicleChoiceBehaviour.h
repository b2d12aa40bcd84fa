#pragma once
#include "debug/scenes/TestSceneButtonBehaviour.h"
#include "world/camera/MouseOrbitImproved.h"

/// The lists in which a developer puts a train together. The choice is kept under "default" at its end.
class VehicleChoiceBehaviour : public engine::Component {
 public:
  static constexpr std::int32_t MostRepeats = 20;

  engine::Ref<MouseOrbitImproved> CameraBehaviour;
  engine::Ref<engine::Transform> LocoList;
  engine::Ref<engine::Transform> WagonList;
  engine::Ref<TestSceneButtonBehaviour> SelectionButtonPrefab;
  engine::Ref<engine::Text> WagonCountLabel;

  void Start() override;
  void OnDestroy() override { SaveData("default"); }
  void FillTrainList(const std::vector<std::string>& names);
  void FillWagonList();
  void IncreaseWagonCount() { SetWagonCount(_wagonCount + 1); }
  void DecreaseWagonCount() { SetWagonCount(_wagonCount - 1); }
  void SaveData(const std::string& key) const;
  /// Nothing changes when there is no such preset.
  void LoadData(const std::string& key);

 protected:
  /// The asset keys of the locomotive and of the chosen wagons, repeated; none without a locomotive.
  std::vector<std::string> ChosenVehicles() const;

  std::vector<std::string> _trainAssets;
  std::vector<std::string> _wagonAssets;

 private:
  void SelectLoco(std::size_t index);
  void ToggleWagon(std::size_t index);
  void SetWagonCount(std::int32_t count);

  std::size_t _selectedLoco = 0;
  std::vector<std::size_t> _selectedWagons;  ///< in the order in which they were chosen
  std::int32_t _wagonCount = 0;

  BOOST_DESCRIBE_CLASS(VehicleChoiceBehaviour, (),
                       (CameraBehaviour, LocoList, WagonList, SelectionButtonPrefab, WagonCountLabel,
                        IncreaseWagonCount, DecreaseWagonCount),
                       (_trainAssets, _wagonAssets), ())
};
