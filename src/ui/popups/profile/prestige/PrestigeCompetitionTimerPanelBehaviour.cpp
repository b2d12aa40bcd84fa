/*
 * Counts down to the start and then to the end of a competition. Init stores the competition, or
 * hides the panel when there is none, and Update rewrites the text on the ticks that are let
 * through.
 */
#include "ui/popups/profile/prestige/PrestigeCompetitionTimerPanelBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void PrestigeCompetitionTimerPanelBehaviour::Init(Shared<CompetitionData> competition) {
  _scheduledData = std::move(competition);
  NotStartedYetIndicator->SetActive(false);
  if (!_scheduledData) Object().SetActive(false);
}

void PrestigeCompetitionTimerPanelBehaviour::Update() {
  if (!_scheduledData || !UpdateState::LowPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  NotStartedYetIndicator->SetActive(!_scheduledData->Availability.HasStarted(now));
  CountDownText->Value = TimeText(now);
}

std::string PrestigeCompetitionTimerPanelBehaviour::TimeText(DateTime now) const {
  const Availability& times = _scheduledData->Availability;
  // Tested first, because an ended competition has started too.
  if (times.HasEnded(now)) return LocalizationProvider::Translate("GUI022");
  // For a competition from 10:00 to 12:00, 9:30 gives 30 minutes and 11:15 gives 45.
  return FormatExtensions::FormatTime(times.HasStarted(now) ? times.GetTimeUntilEnds(now)
                                                            : times.GetTimeUntilStarts(now));
}
