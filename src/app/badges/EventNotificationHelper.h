#pragma once
#include "app/badges/NotificationHelper.h"

/// Its badges are kept for each event, merged with the event's id.
class EventNotificationHelper final : public NotificationHelper {
 public:
  explicit EventNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};
