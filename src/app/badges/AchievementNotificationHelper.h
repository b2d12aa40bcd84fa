#pragma once
#include "app/badges/NotificationHelper.h"

/// Achievements and tasks whose reward waits.
class AchievementNotificationHelper final : public NotificationHelper {
 public:
  explicit AchievementNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};
