#pragma once
#include "app/badges/NotificationHelper.h"

/// For the region that is shown when a progression changes.
class QuestLogNotificationHelper final : public NotificationHelper {
 public:
  explicit QuestLogNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  std::int32_t CountClaimableProgressionRewards() const;
};
