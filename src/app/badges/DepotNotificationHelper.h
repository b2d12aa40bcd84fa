#pragma once
#include "app/badges/NotificationHelper.h"

/// Vehicles that can be upgraded.
class DepotNotificationHelper final : public NotificationHelper {
 public:
  explicit DepotNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};
