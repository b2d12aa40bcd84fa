/*
 * Reads the popup's class once at Start; without one the button's click stays as it was.
 */
#include "ui/framework/buttons/OpenPopupButtonBehaviour.h"

#include "app/screens/PopupManager.h"

void OpenPopupButtonBehaviour::Start() {
  const engine::ComponentClass* popup = Popup;
  if (popup == nullptr) return;
  GetComponent<engine::Button>()->OnClick.Set([popup] { Context()->PopupManager->Open(popup->Id); });
}
