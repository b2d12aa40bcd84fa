/*
 * Keeps a choice of one locomotive, some wagons and a repeat count, and mirrors it in two button
 * lists and a label. The vehicles are held as indices into _trainAssets and _wagonAssets, which a
 * derived class has to fill before Start if it wants buttons. ChosenVehicles turns the indices
 * into asset keys, while SaveData and LoadData carry them through the preferences as JSON.
 */
#include "debug/scenes/VehicleChoiceBehaviour.h"

#include "engine/preferences/Preferences.h"
#include "reflect/Json.h"
#include "world/trains/TrainAsyncLoader.h"

/// As presets are stored.
struct StoredVehicleChoice {
  std::size_t Item1 = 0;           ///< the locomotive
  std::vector<std::size_t> Item2;  ///< the wagons
  std::int32_t Item3 = 0;          ///< how often they repeat
};
BOOST_DESCRIBE_STRUCT(StoredVehicleChoice, (), (Item1, Item2, Item3))

void VehicleChoiceBehaviour::Start() {
  FillTrainList(_trainAssets);
  FillWagonList();
  SetWagonCount(_wagonCount);
}

void VehicleChoiceBehaviour::FillTrainList(const std::vector<std::string>& names) {
  TestSceneList(LocoList).Fill(SelectionButtonPrefab, names, engine::Bind<&VehicleChoiceBehaviour::SelectLoco>(this));
  // The buttons have just been made anew, so the selection has to be shown on them again.
  SelectLoco(_selectedLoco);
}

void VehicleChoiceBehaviour::FillWagonList() {
  const TestSceneList list(WagonList);
  list.Fill(SelectionButtonPrefab, _wagonAssets, engine::Bind<&VehicleChoiceBehaviour::ToggleWagon>(this),
            TestSceneButtonBehaviour::Green);
  list.Select(_selectedWagons);
}

void VehicleChoiceBehaviour::SelectLoco(std::size_t index) {
  _selectedLoco = index;
  TestSceneList(LocoList).SelectOnly(index);
}

void VehicleChoiceBehaviour::ToggleWagon(std::size_t index) {
  // Nothing erased means that the wagon was not chosen yet. One that is chosen again goes to the
  // end: from 3, 1, two clicks on 3 give 1, 3.
  if (std::erase(_selectedWagons, index) == 0) _selectedWagons.push_back(index);
  TestSceneList(WagonList).Select(_selectedWagons);
}

void VehicleChoiceBehaviour::SetWagonCount(std::int32_t count) {
  // The buttons and loaded presets all pass through here, so the count stays in range: an increase
  // at 20 asks for 21 and gets 20.
  _wagonCount = std::clamp(count, 0, MostRepeats);
  WagonCountLabel->Value = std::to_string(_wagonCount);
}

std::vector<std::string> VehicleChoiceBehaviour::ChosenVehicles() const {
  if (_selectedLoco >= _trainAssets.size()) return {};
  std::vector<std::string> wagons;
  // Repeats the group as a whole: wagons a and b with a count of 2 give a, b, a, b. A count of 0
  // gives no wagons.
  for (std::int32_t repeat = 0; repeat < _wagonCount; ++repeat) {
    for (const std::size_t index : _selectedWagons) {
      // A loaded preset may hold indices beyond the present list; these are skipped.
      if (index < _wagonAssets.size()) wagons.push_back(_wagonAssets[index]);
    }
  }
  TrainAsyncLoader loader;
  loader.InitVehicleResources(_trainAssets[_selectedLoco], wagons);
  return loader.GetTrainVehicles();
}

void VehicleChoiceBehaviour::SaveData(const std::string& key) const {
  // The values are matched to the fields by position, so their order must follow the struct.
  const std::string json = reflect::WriteJson(StoredVehicleChoice{_selectedLoco, _selectedWagons, _wagonCount});
  engine::Engine::Get().GetPreferences().SetText(key, json);
  Log::Debug("Serialized data: " + json);
}

void VehicleChoiceBehaviour::LoadData(const std::string& key) {
  const engine::Preferences& preferences = engine::Engine::Get().GetPreferences();
  if (!preferences.HasKey(key)) return;
  const auto choice = reflect::FromJson<StoredVehicleChoice>(preferences.GetText(key));
  // The setters are used so that the buttons and the label follow the loaded values.
  SelectLoco(choice.Item1);
  _selectedWagons = choice.Item2;
  TestSceneList(WagonList).Select(_selectedWagons);
  SetWagonCount(choice.Item3);
}
