#pragma once
#include "app/badges/NotificationHelper.h"

/// Whether a region is open that the player has not been to.
class LocalMapNotificationHelper final : public NotificationHelper {
 public:
  explicit LocalMapNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};
