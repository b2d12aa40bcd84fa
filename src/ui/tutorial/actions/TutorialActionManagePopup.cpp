/*
 * Opens or closes popups in a single call when the step activates it.
 */
#include "ui/tutorial/actions/TutorialActionManagePopup.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"

void TutorialActionManagePopup::Activate() {
  PopupManager& popups = *Context()->PopupManager;
  // Handled before the lookup, because closing all needs no popup type and must not fail for lack
  // of one.
  if (Action == PopupAction::CloseAll) return popups.CloseAll();
  const engine::ComponentClass* popup = PopupType;
  if (popup == nullptr) throw std::invalid_argument("No popup is called '" + PopupType.PopupType.ToText() + "'");
  switch (Action) {
    case PopupAction::Open: popups.Open(popup->Id); break;
    case PopupAction::Close: popups.Close(popup->Id); break;
    case PopupAction::CloseUntil: popups.CloseUntil(popup->Id); break;
    default: throw std::out_of_range("Action");
  }
}
