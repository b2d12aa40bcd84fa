/*
 * Registers the two count badges of this folder with the engine.
 */
#include "ui/framework/game/badges/DispatcherCountBehaviour.h"
#include "ui/framework/game/badges/NotificationCountBehaviour.h"

void RegisterUiFrameworkGameBadges() {
  engine::RegisterComponents<DispatcherCountBehaviour, NotificationCountBehaviour>();
}
