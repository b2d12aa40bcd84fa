/*
 * Listens to the pointer rather than to the button's click, and shows the translated text only
 * while the button isn't interactable.
 */
#include "ui/framework/buttons/DisabledButtonCallback.h"

#include "app/badges/NotificationManager.h"
#include "backend/localization/LocalizationProvider.h"

void DisabledButtonCallback::OnPointerClick(engine::PointerEventData&) {
  const auto button = GetComponent<engine::Button>();
  if (!button || button->Interactable) return;
  Context()->NotificationManager->ShowFloatingText(LocalizationProvider::Translate(FloatingTextLocaToShow), 2);
}
