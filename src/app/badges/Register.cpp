/*
 * Registers the event for changed badge numbers with the event catalogue.
 */
#include "app/badges/NotificationManager.h"
#include "framework/events/IEvent.h"

void RegisterAppBadges() { EventCatalogue::Register<OnNotificationChanged>(); }
