/*
 * Registers the screen components and the event of a screen change.
 */
#include "app/screens/RegisterScreens.h"

#include "app/screens/ScreenManagerBehaviour.h"

void RegisterScreens() {
  engine::RegisterComponents<ScreenManagerBehaviour, WorldScreensBehaviour, ScreenBaseBehaviour>();
  EventCatalogue::Register<OnScreenChangedEvent>();
}
