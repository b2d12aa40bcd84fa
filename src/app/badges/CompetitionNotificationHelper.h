#pragma once
#include "app/badges/NotificationHelper.h"

/// Finished tasks of the competition, as long as it runs.
class CompetitionNotificationHelper final : public NotificationHelper {
 public:
  explicit CompetitionNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};
