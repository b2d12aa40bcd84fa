/*
 * Registers the screen components with the engine and the screen change event with the event
 * catalogue.
 */
#include "app/screens/ScreenBaseBehaviour.h"
#include "app/screens/ScreenInitParameters.h"
#include "app/screens/ScreenManagerBehaviour.h"
#include "app/screens/ScreensBaseBehaviour.h"
#include "framework/events/IEvent.h"

void RegisterAppScreens() {
  engine::RegisterComponents<ScreenBaseBehaviour, ScreenManagerBehaviour, WorldScreensBehaviour>();
  EventCatalogue::Register<OnScreenChangedEvent>();
}
