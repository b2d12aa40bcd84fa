/*
 * Fills one list button with a train, a wagon or only a title, and on a click hands its vehicle to
 * the turntable stage. Both Init overloads go through InitEmpty, which clears the two rows before
 * one is set, so OnClick makes at most one switch and a heading makes none.
 */
#include "debug/testers/TurntableUIDebugTrainButtonBehaviour.h"

#include "world/turntable/TurntableWorldScreenBehaviour.h"

void TurntableUIDebugTrainButtonBehaviour::Init(const Row<TrainDefinition>& train) {
  InitEmpty(train->AssetName);
  _trainDefinition = train;
}

void TurntableUIDebugTrainButtonBehaviour::Init(const Row<WagonDefinition>& wagon) {
  InitEmpty(wagon->AssetName);
  _wagonDefinition = wagon;
}

void TurntableUIDebugTrainButtonBehaviour::InitEmpty(const std::string& title) {
  ShowTrainButtonTitle->Value = title;
  _trainDefinition = nullptr;
  _wagonDefinition = nullptr;
}

void TurntableUIDebugTrainButtonBehaviour::Start() {
  ShowTrainButton->OnClick.Set(engine::Bind<&TurntableUIDebugTrainButtonBehaviour::OnClick>(this));
}

void TurntableUIDebugTrainButtonBehaviour::OnClick() {
  // Changed as a copy and assigned back whole, so the colours of the other states stay as they
  // were.
  engine::StateColors colors = *ShowTrainButton->Colors;
  colors.Normal = {0, 1, 0, 1};
  ShowTrainButton->Colors = colors;
  TurntablePrefabBehaviour& stage = TurntableWorldScreenBehaviour::Stage();
  if (_trainDefinition) stage.SwitchToTrain(*_trainDefinition, {.RotorVisible = false});
  if (_wagonDefinition) stage.SwitchToWagon(*_wagonDefinition, {.RotorVisible = false});
}
