#pragma once
#include "app/badges/NotificationHelper.h"

/// Jobs of the job list that are new, and those whose reward waits.
class JobNotificationHelper final : public NotificationHelper {
 public:
  explicit JobNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  std::int32_t CountNewJobs() const;
  std::int32_t CountFinishedJobs() const;
};
