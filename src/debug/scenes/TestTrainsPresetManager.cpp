/*
 * Stores the list of preset keys under one preferences entry and each choice under a key of its
 * own. Saving and deleting change the preset's entry and _data, then StoreList writes the list and
 * builds the buttons anew. A click on a button loads its preset and puts the name into the text
 * field.
 */
#include "debug/scenes/TestTrainsPresetManager.h"

#include "engine/preferences/Preferences.h"
#include "reflect/Json.h"

namespace {

/// Of the list; each preset's key begins with it.
const std::string PresetsKey = "TestTrainsPresetManager";

}  // namespace

void TestTrainsPresetManager::Start() {
  _data = reflect::FromJson<std::vector<std::string>>(engine::Engine::Get().GetPreferences().GetText(PresetsKey, "[]"));
  // FillList cuts the prefix off each key, and substr would throw on a key shorter than that.
  std::erase_if(_data, [](const std::string& key) { return !key.starts_with(PresetsKey); });
  FillList();
}

void TestTrainsPresetManager::OnSaveButtonClick() {
  const std::string key = PresetsKey + *PresetName->Text;
  if (key == PresetsKey) return;
  TestVehiclesBehaviour->SaveData(key);
  // Saving under a known name replaces the choice without adding a second button.
  if (std::ranges::count(_data, key) == 0) _data.push_back(key);
  StoreList();
}

void TestTrainsPresetManager::OnDeleteButtonClick() {
  const std::string key = PresetsKey + *PresetName->Text;
  if (key == PresetsKey) return;
  engine::Engine::Get().GetPreferences().Delete(key);
  std::erase(_data, key);
  StoreList();
}

void TestTrainsPresetManager::StoreList() {
  engine::Engine::Get().GetPreferences().SetText(PresetsKey, reflect::WriteJson(_data));
  FillList();
}

void TestTrainsPresetManager::FillList() {
  const TestSceneList list(ListParent);
  list.Clear();
  for (const std::string& key : _data) {
    const std::string name = key.substr(PresetsKey.size());
    const engine::Delegate<> load = [this, key, name] {
      TestVehiclesBehaviour->LoadData(key);
      PresetName->Text = name;
    };
    list.Add(SelectionButtonPrefab, name, load);
  }
}
