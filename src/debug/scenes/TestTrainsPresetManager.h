#pragma once
#include "debug/scenes/TestVehiclesBehaviour.h"
#include "engine/ui/TextInput.h"

/// Keeps choices of vehicles under names, in the preferences.
class TestTrainsPresetManager : public engine::Component {
 public:
  engine::Ref<engine::TextInput> PresetName;
  engine::Ref<::TestVehiclesBehaviour> TestVehiclesBehaviour;
  engine::Ref<TestSceneButtonBehaviour> SelectionButtonPrefab;
  engine::Ref<engine::Transform> ListParent;

  void Start() override;
  // Both ignore an empty name: its key would be that of the list.
  void OnSaveButtonClick();
  void OnDeleteButtonClick();

 private:
  void StoreList();
  void FillList();

  std::vector<std::string> _data;  ///< the presets' keys

  BOOST_DESCRIBE_CLASS(TestTrainsPresetManager, (),
                       (PresetName, TestVehiclesBehaviour, SelectionButtonPrefab, ListParent, OnSaveButtonClick,
                        OnDeleteButtonClick),
                       (), ())
};
