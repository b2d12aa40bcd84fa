/*
 * Registers four popup and screen components and the two popup events. PopupBehaviour and
 * GamePopupBehaviour are not in the list; they serve as bases for other popups.
 */
#include "framework/events/IEvent.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/framework/popups/PopupBehaviour.h"
#include "ui/framework/popups/PopupParentBehaviour.h"
#include "ui/framework/popups/UIScreenBehaviour.h"

void RegisterUiFrameworkPopups() {
  engine::RegisterComponents<LoadingPanelBehaviour, PopupParentBehaviour, TemplatePopupBehaviour, UIScreenBehaviour>();
  EventCatalogue::Register<OnPopupClosedEvent, OnPopupOpenedEvent>();
}
