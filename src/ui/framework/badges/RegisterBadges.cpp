/*
 * Registers the three badge components, the notification itself and the two counts, with the
 * engine in one call.
 */
#include "ui/framework/badges/RegisterBadges.h"

#include "ui/framework/badges/DispatcherCountBehaviour.h"
#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/badges/NotificationCountBehaviour.h"

void RegisterBadges() {
  engine::RegisterComponents<NotificationBehaviour, NotificationCountBehaviour, DispatcherCountBehaviour>();
}
