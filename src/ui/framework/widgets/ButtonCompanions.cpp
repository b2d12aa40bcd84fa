/*
 * Gives buttons extra behaviour from a component on the same object: one explains a tap on a
 * disabled button, the other opens a popup.
 */
#include "ui/framework/widgets/ButtonCompanions.h"

#include "app/managers/NotificationManager.h"
#include "app/managers/PopupManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"

void DisabledButtonCallback::OnPointerClick(engine::PointerEventData&) {
  const auto button = GetComponent<engine::Button>();
  if (!button || button->Interactable) return;
  Context()->NotificationManager->ShowFloatingText(LocalizationProvider::Translate(FloatingTextLocaToShow), 2);
}

void OpenPopupButtonBehaviour::Start() {
  // The handler captures this pointer, not the component, so changing Popup after Start does not
  // affect the button.
  const engine::ComponentClass* popup = Popup;
  if (popup == nullptr) return;
  GetComponent<engine::Button>()->OnClick.Set([popup] { Context()->PopupManager->Open(popup->Id); });
}
