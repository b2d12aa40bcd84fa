#include "app/badges/NotificationHelper.h"

#include "app/badges/NotificationManager.h"

void NotificationHelper::Dispose() {
  for (const auto& unregister : std::exchange(_unregistrations, {})) unregister(*_context.EventAggregator());
}

void NotificationHelper::Set(const std::string& badgeId, std::int32_t value) const {
  _context.NotificationManager->Set(badgeId, value);
}
