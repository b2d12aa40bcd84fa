/*
 * Applies speed, wagon length, visibility and cargo to the trains that stand under TrainsParent at
 * the time of the call. Only the speed is applied again in each Update; the other settings act
 * once, so a train spawned later does not get them.
 */
#include "debug/scenes/TrainTestSceneMaster.h"

#include "world/trains/AITrainBehaviour.h"

void TrainTestSceneMaster::Update() {
  if (!_activeOverride) return;
  for (const auto& train : TrainsParent->GetComponentsInChildren<AITrainBehaviour>()) {
    train->OverrideSpeed(_overrideSpeed);
  }
}

void TrainTestSceneMaster::SetWagonDistances(float factor) {
  std::erase_if(_wagonLengths, [](const auto& known) { return !known.first; });
  for (const auto& wagon : TrainsParent->GetComponentsInChildren<AITrainWagonBehaviour>()) {
    const auto known = std::ranges::find_if(_wagonLengths, [&](const auto& each) { return each.first == wagon; });
    const float length =
        known != _wagonLengths.end() ? known->second : _wagonLengths.emplace_back(wagon, wagon->Length).second;
    // Scales the remembered length, so factors do not pile up: a length of 10 becomes 20 with
    // factor 2 and then 30, not 60, with factor 3.
    wagon->Length = length * factor;
  }
}

void TrainTestSceneMaster::ToggleLocomotiveVisibility() {
  // Hidden locomotives have to be found too, or they could not be shown again.
  for (const auto& locomotive : TrainsParent->GetComponentsInChildren<AITrainLocomotiveBehaviour>(true)) {
    locomotive->Object().SetActive(!locomotive->Object().IsActiveSelf());
  }
}

void TrainTestSceneMaster::SwitchCargo(bool isShown) {
  using Cargo = AITrainBehaviour::CargoState;
  for (const auto& train : TrainsParent->GetComponentsInChildren<AITrainBehaviour>()) {
    train->SwitchCargo(isShown ? Cargo::Visible : Cargo::Hidden, 0);
  }
}
