/*
 * Shows the objects that belong to a stage and hides the rest, with Mode deciding which entries
 * belong. SelectMesh applies a stage, and WillSwitchMesh predicts a change by the same rule.
 */
#include "world/effects/MeshSwitcherBehaviour.h"

#include <algorithm>

bool MeshSwitcherBehaviour::Shows(int entry, int index) const {
  // Clamp needs a list that is not empty; both callers get here only from a loop over Meshes.
  const int selected = std::clamp(index, 0, static_cast<int>(Meshes.size()) - 1);
  switch (Mode) {
    case SwitchMode::Switch: return entry == selected;
    case SwitchMode::Additive: return entry <= selected;
    case SwitchMode::Subtractive: return entry >= selected;
  }
  return false;
}

bool MeshSwitcherBehaviour::SelectMesh(int index) {
  // For the list A, A, B and index 0 in Switch mode, the second entry is not selected but equals
  // lastShown, so A stays on.
  engine::Ref<engine::SceneObject> lastShown;
  for (int entry = 0; entry < std::ssize(Meshes); ++entry) {
    const engine::Ref<engine::SceneObject> mesh = Meshes[entry];
    if (!mesh) continue;
    if (Shows(entry, index)) lastShown = mesh;
    // An object may stand for several stages in a row.
    mesh->SetActive(mesh == lastShown);
  }
  return static_cast<bool>(lastShown);
}

bool MeshSwitcherBehaviour::WillSwitchMesh(int index) const {
  // Judges by the last entry that would show: in Additive mode, going from stage 0 to 1 finds
  // entry 1 hidden and answers true.
  for (int entry = static_cast<int>(Meshes.size()) - 1; entry >= 0; --entry) {
    if (Meshes[entry] && Shows(entry, index)) return !Meshes[entry]->IsActiveSelf();
  }
  return false;
}
