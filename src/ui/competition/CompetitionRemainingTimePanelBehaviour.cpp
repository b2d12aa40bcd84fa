#include "ui/competition/CompetitionRemainingTimePanelBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void CompetitionRemainingTimePanelBehaviour::Init(const IScheduled* schedule) {
  _scheduledData = schedule != nullptr ? std::optional(schedule->Availability()) : std::nullopt;
  if (!_scheduledData || !_scheduledData->HasStarted(Context()->ServerTime())) Object().SetActive(false);
}

void CompetitionRemainingTimePanelBehaviour::Update() {
  if (!_scheduledData || !UpdateState::LowPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  CountDownText->Value = _scheduledData->HasEnded(now)
                             ? LocalizationProvider::Translate("GUI022")
                             : FormatExtensions::FormatTime(_scheduledData->GetTimeUntilEnds(now));
}
