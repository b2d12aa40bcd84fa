#include "ui/popups/events/EventPopupRemainingTimePanelBehaviour.h"

#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void EventPopupRemainingTimePanelBehaviour::Init(const IScheduled* scheduled) {
  _scheduledData = scheduled != nullptr ? std::optional(scheduled->Availability()) : std::nullopt;
  Object().SetActive(_scheduledData && _scheduledData->IsPlayable(Context()->ServerTime()));
}

void EventPopupRemainingTimePanelBehaviour::Update() {
  if (!_scheduledData || !UpdateState::LowPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  if (_scheduledData->HasEnded(now)) return Object().SetActive(false);
  CountDownText->Value = FormatExtensions::FormatTime(_scheduledData->GetTimeUntilEnds(now));
}
