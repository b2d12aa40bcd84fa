/*
 * Registers itself with the input manager on waking, then watches in each update for the Escape
 * key and passes it to the current popup as a press of its back button.
 */
#include "ui/framework/input/InputManagerBehaviour.h"

#include "app/managers/InputManager.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

void InputManagerBehaviour::Awake() { Context()->InputManager->RegisterBehaviour(*this); }

void InputManagerBehaviour::Update() { EscapePopupOnInput(); }

GameStandaloneInputModule& InputManagerBehaviour::InputModule() const {
  return *GetComponent<GameStandaloneInputModule>();
}

void InputManagerBehaviour::EscapePopupOnInput() {
  // While a filter confines interaction to one object, the key must not close the popup around it.
  if (!engine::Input::Get()[engine::Key::Escape].WentDown || InputModule().IsInteractionFilterActive()) return;
  PopupManager& popups = *Context()->PopupManager;
  if (auto* popup = dynamic_cast<GamePopupBehaviour*>(popups.GetActualInstance().get())) {
    return popup->OnBackButtonPressed();
  }
  // AWAITS(ConfirmationPopupBehaviour): ask whether to quit.
}
