/*
 * Shows the time left of a scheduled item and hides itself at its end. It shares ownership of the
 * item and asks it for its times on each low priority update, instead of keeping a copy from Init.
 */
#include "ui/popups/events/EventPopupRemainingTimePanelBehaviour.h"

#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void EventPopupRemainingTimePanelBehaviour::Init(Shared<const IScheduled> scheduled) {
  _scheduledData = std::move(scheduled);
  Object().SetActive(_scheduledData && _scheduledData->Availability().IsPlayable(Context()->ServerTime()));
}

void EventPopupRemainingTimePanelBehaviour::Update() {
  if (!_scheduledData || !UpdateState::LowPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  const Availability times = _scheduledData->Availability();
  if (times.HasEnded(now)) return Object().SetActive(false);
  CountDownText->Value = FormatExtensions::FormatTime(times.GetTimeUntilEnds(now));
}
