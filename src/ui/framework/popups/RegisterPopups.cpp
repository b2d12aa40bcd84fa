/*
 * Prepares the engine for popups in one call. The opening and closing events go into the event
 * catalogue, and the components for the popup layer, queueing, tabs, input, dragging, floating
 * texts, state machines and full-screen sizing are registered with the engine.
 */
#include "ui/framework/popups/RegisterPopups.h"

#include "engine/ui/Canvas.h"
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/framework/input/DragHandlerDelegatorBehaviour.h"
#include "ui/framework/input/DraggableUIElementBehaviour.h"
#include "ui/framework/input/DropAreaBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/framework/layout/FullScreenSizeFitterBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/popups/PopupParentBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"

void RegisterPopups() {
  EventCatalogue::Register<OnPopupOpenedEvent, OnPopupClosedEvent>();
  // GamePopupBehaviour is not in these lists: its header is needed for the two events above, and
  // the class itself is a base for other popups.
  engine::RegisterComponents<PopupParentBehaviour, TemplatePopupBehaviour, FloatingNotificationTextBehaviour,
                             StateMachineComponent, GameStandaloneInputModule, InteractionFilterExemption,
                             InputManagerBehaviour, PopupQueueBehaviour, PopupTab, PopupTabButton, TabbedPopup>();
  engine::RegisterComponents<DraggableUIElementBehaviour, DropAreaBehaviour, DragHandlerDelegatorBehaviour,
                             FullScreenSizeFitterBehaviour>();
}
