#pragma once
#include "app/badges/NotificationHelper.h"

enum class CompetitionType : std::int32_t;

/// Finished tasks of the competition, as long as it runs, and then its prize.
class CompetitionNotificationHelper final : public NotificationHelper {
 public:
  explicit CompetitionNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  /// The prize hangs on what the others have done until the end.
  void AskForFinalBoard(CompetitionType type) const;
};
