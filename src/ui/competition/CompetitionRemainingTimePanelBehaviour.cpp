/*
 * Shows how long a schedule still runs, and a closing text after its end. Init keeps the schedule
 * and hides the panel if there is nothing to count yet, while Update rewrites the text.
 */
#include "ui/competition/CompetitionRemainingTimePanelBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void CompetitionRemainingTimePanelBehaviour::Init(Shared<const IScheduled> schedule) {
  _scheduledData = std::move(schedule);
  if (!_scheduledData || !_scheduledData->Availability().HasStarted(Context()->ServerTime())) Object().SetActive(false);
}

void CompetitionRemainingTimePanelBehaviour::Update() {
  // Init writes no text, so the first one appears at the next low priority tick.
  if (!_scheduledData || !UpdateState::LowPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  const Availability times = _scheduledData->Availability();
  CountDownText->Value = times.HasEnded(now) ? LocalizationProvider::Translate("GUI022")
                                             : FormatExtensions::FormatTime(times.GetTimeUntilEnds(now));
}
