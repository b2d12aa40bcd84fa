#pragma once
#include "app/badges/NotificationHelper.h"

/// Rewards of the prestige tracks and boards that wait.
class PrestigeNotificationHelper final : public NotificationHelper {
 public:
  explicit PrestigeNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};
