#pragma once
#include "app/badges/NotificationHelper.h"

/// Also counts once more when the competition of the start is over.
class CompetitionNotificationHelper final : public NotificationHelper {
 public:
  explicit CompetitionNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  void ScheduleAfterCompetitionEnds();
};
