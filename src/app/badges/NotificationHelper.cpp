/*
 * Ties the helpers to the scheduler, the event aggregator and the badge store.
 */
#include "app/badges/NotificationHelper.h"

#include "app/badges/NotificationManager.h"

void NotificationHelper::RefreshEverySecond() {
  _context.Scheduler()->Schedule(engine::Bind<&NotificationHelper::UpdateModel>(this), 1.0, 1.0);
}

void NotificationHelper::Dispose() {
  _context.Scheduler()->Unschedule(engine::Bind<&NotificationHelper::UpdateModel>(this));
  // Taking the list out first leaves it empty, so a second Dispose unregisters nothing again.
  for (const auto& unregister : std::exchange(_unregistrations, {})) unregister(*_context.EventAggregator());
}

void NotificationHelper::Set(const std::string& badgeId, std::int32_t value) const {
  _context.NotificationManager->Set(badgeId, value);
}
