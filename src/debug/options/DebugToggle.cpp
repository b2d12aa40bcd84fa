#include "debug/options/DebugToggle.h"

#include "model/player/GameModel.h"

void DebugToggle::Start() {
  if (Context()->GetModel<IGameModel>()->Environment() == HideOnEnviroment) return Object().SetActive(false);
  Button->OnClick.Set(engine::Bind<&DebugToggle::Toggle>(this));
  ShowState(Context()->GetModel<IPlayerFeature>()->HasFeature(Feature));
  RegisterEvent<&DebugToggle::OnFeatureToggled>();
}

void DebugToggle::Toggle() { Context()->ProcessCommand(ToggleFeatureData{.Feature = Feature}); }

void DebugToggle::OnFeatureToggled(const PlayerFeatureModel::OnFeatureToggled& event) {
  if (event.Feature == Feature) ShowState(event.IsOn);
}

void DebugToggle::ShowState(bool isOn) { Text->Value = Feature + " <br> " + (isOn ? "ON" : "OFF"); }
