/*
 * Shows the phase of a scheduled activity, by two components that read its Availability against
 * the server time. ScheduledActivityBehaviour runs its Refresh on a schedule that lives only while
 * it is enabled, and drops the activity once it has expired. ScheduledActivityPanelBehaviour
 * refreshes from Update instead and keeps its activity.
 */
#include "ui/framework/texts/ScheduledActivity.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

using FormatExtensions::FormatTime;

void ScheduledActivityBehaviour::Init(Shared<const IScheduled> activity) {
  _activity = std::move(activity);
  Restart();
}

void ScheduledActivityBehaviour::Clear() {
  _activity.reset();
  Unschedule<&ScheduledActivityBehaviour::Refresh>();
  _text->Value = " ";
}

void ScheduledActivityBehaviour::OnDisable() { Unschedule<&ScheduledActivityBehaviour::Refresh>(); }

void ScheduledActivityBehaviour::Restart() {
  // Init and OnEnable both come here, so the earlier schedule goes first and two never run side by
  // side.
  Unschedule<&ScheduledActivityBehaviour::Refresh>();
  // Must stand before Refresh: that may find the activity expired and unschedule through Clear,
  // and a schedule set afterwards would go on running.
  if (IsActiveAndEnabled()) Schedule<&ScheduledActivityBehaviour::Refresh>(1, 1);
  Refresh();
}

void ScheduledActivityBehaviour::Refresh() {
  const DateTime now = Context()->ServerTime();
  const Availability times = _activity ? _activity->Availability() : Availability();
  // The latest phase is tested first, so an activity that has ended is caught before the test for
  // having started.
  if (times.HasExpired(now)) {
    Clear();
    // Replaces the blank that Clear leaves, so an expired activity ends with an empty text.
    _text->Value = "";
  } else if (times.HasEnded(now)) {
    Show(_finishedLocaKey, _showFinishedTime, times.GetTimeUntilExpires(now));
  } else if (times.HasStarted(now)) {
    Show(_endsInLocaKey, _showEndsInTime, times.GetTimeUntilEnds(now));
  } else {
    Show(_startsInLocaKey, _showStartsInTime, times.GetTimeUntilStarts(now));
  }
}

void ScheduledActivityBehaviour::Show(const std::string& key, bool showsTime, TimeSpan time) const {
  _text->Value = LocalizationProvider::Translate(key) + (showsTime ? "\n" + FormatTime(time) : "");
}

void ScheduledActivityPanelBehaviour::Init(Shared<const IScheduled> activity) {
  _scheduledActivity = std::move(activity);
  if (_startsInText) _startsInText->Value = LocalizationProvider::Translate("GUI439");
  // Visibility is decided here only; Refresh changes the texts but does not show or hide the
  // panel.
  Object().SetActive(_scheduledActivity && _scheduledActivity->Availability().IsPlayable(Context()->ServerTime()));
  if (_scheduledActivity) Refresh();
}

void ScheduledActivityPanelBehaviour::Update() {
  if (_scheduledActivity && UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

// Needs an activity; both callers test for it.
void ScheduledActivityPanelBehaviour::Refresh() const {
  const DateTime now = Context()->ServerTime();
  const Availability activity = _scheduledActivity->Availability();
  if (_startsInText) _startsInText->Object().SetActive(!activity.HasStarted(now));
  _countdownText->Value = !activity.HasStarted(now) ? FormatTime(activity.GetTimeUntilStarts(now))
                          : activity.HasEnded(now)  ? LocalizationProvider::Translate("GUI022")
                                                    : FormatTime(activity.GetTimeUntilEnds(now));
}
