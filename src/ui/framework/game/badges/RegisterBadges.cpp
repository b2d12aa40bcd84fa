/*
 * Registers NotificationBehaviour from the general badges folder together with the two count
 * badges of this one.
 */
#include "ui/framework/game/badges/RegisterBadges.h"

#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/game/badges/DispatcherCountBehaviour.h"
#include "ui/framework/game/badges/NotificationCountBehaviour.h"

void RegisterBadges() {
  engine::RegisterComponents<NotificationBehaviour, NotificationCountBehaviour, DispatcherCountBehaviour>();
}
