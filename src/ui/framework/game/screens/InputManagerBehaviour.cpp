/*
 * Polls two keys in each Update: Escape goes back one step or asks whether to quit, and M toggles
 * the music. Awake hands this behaviour to the InputManager, through which the keys are read.
 * Escape tries the popup first, then the open city panel of the station, and reaches the quit
 * question only if neither took it.
 */
#include "ui/framework/game/screens/InputManagerBehaviour.h"

#include "app/screens/InputManager.h"
#include "app/screens/ScreenManager.h"
#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/window/WindowNotices.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/hud/city/ICityBuildingPanel.h"

void InputManagerBehaviour::Awake() { Context()->InputManager->RegisterBehaviour(*this); }

void InputManagerBehaviour::Update() {
  EscapePopupOnInput();
  SwitchMusicOnInput();
}

// Dereferenced without a test, so the module has to sit on the same object.
GameStandaloneInputModule& InputManagerBehaviour::InputModule() const {
  return *GetComponent<GameStandaloneInputModule>();
}

void InputManagerBehaviour::EscapePopupOnInput() {
  // While an interaction filter is active the key is dropped, so that Escape cannot get round what
  // the filter holds back.
  if (!Context()->InputManager->IsStruck(engine::Key::Escape) || InputModule().IsInteractionFilterActive()) return;
  PopupManager& popups = *Context()->PopupManager;
  // The cast gives null both when no popup is open and when the open one is of another kind;
  // either way the search goes on below.
  if (auto* popup = dynamic_cast<GamePopupBehaviour*>(popups.GetActualInstance().get())) {
    return popup->OnBackButtonPressed();
  }
  const auto station = Context()->ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>();
  if (station && station->IsCityPanelActive()) {
    ICityBuildingPanel& panel = *station->GetActiveCityBuildingPanel();
    // A panel covered by a popup must not go back unseen, so in that case the quit question
    // follows.
    if (!Context()->InputManager->IsBehindPopup(panel.gameObject())) return panel.GoBack();
  }
  const engine::Ref<ConfirmationPopupBehaviour> question = popups.Open<ConfirmationPopupBehaviour>();
  question->SetActiveAsLastSibling();  // it may have been open below an error
  // Quitting hangs on the button's action; opening the question alone ends nothing.
  question->Show(ConfirmationCustomPopupProperties{.DescriptionText = LocalizationProvider::Translate("GUI327"),
                                                   .ButtonText = LocalizationProvider::Translate("GUI328"),
                                                   .HeaderText = LocalizationProvider::Translate("GUI326"),
                                                   .Action = [] { engine::WindowNotices::Get().Quit(); }});
}

void InputManagerBehaviour::SwitchMusicOnInput() {
  SettingsManager& settings = *Context()->SettingsManager;
  // Writes the opposite of the current setting, so the key needs no state of its own here.
  if (Context()->InputManager->IsStruck(engine::Key::M)) settings.SetMusic(!settings.IsMusicOn());
}
