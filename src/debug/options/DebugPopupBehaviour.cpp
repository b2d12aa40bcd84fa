#include "debug/options/DebugPopupBehaviour.h"

#include "app/main/SessionInfo.h"
#include "model/player/GameModel.h"

void DebugPopupBehaviour::Open() {
  Context()->PopupManager->CloseAll();
  Context()->PopupManager->Open<DebugPopupBehaviour>();
}

std::string DebugPopupBehaviour::LastPathSegment(const std::string& url) {
  const std::string path = url.substr(0, url.find_first_of("?#"));
  return path.substr(path.rfind('/') + 1);
}

void DebugPopupBehaviour::Start() {
  DefinitionsVersionText->Value = LastPathSegment(Context()->SessionInfo().DefinitionsData.Url);
  ApplicationAbsoluteUrl->Value = "Application.absoluteURL=" + engine::Engine::Get().Options().LaunchUrl;
}

void SecretDeveloperOptionsButtonBehaviour::Start() {
  MainButton->OnClick.Set(engine::Bind<&SecretDeveloperOptionsButtonBehaviour::OnClick>(this));
}

void SecretDeveloperOptionsButtonBehaviour::OnClick() {
  if (++_clickCounter >= ClicksToOpen) DebugPopupBehaviour::Open();
}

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
