/*
 * Finds the event's community track and, when there is one, hands it to the scroll panel and
 * chooses the description that fits how much of it is claimed.
 */
#include "ui/popups/events/tabs/EventPopupGlobalRewardsTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/track/GlobalRewardsScrollablePanelBehaviour.h"

void EventPopupGlobalRewardsTabBehaviour::PostInit() {
  _globalProgress = EventUtils::FindTrack(*_eventData, *Context(),
                                          [](const auto& row) { return row.Type() == MilestoneType::Community; });
}

void EventPopupGlobalRewardsTabBehaviour::Show() {
  // HasContent is false without a track, so a call that gets here without one is logged and leaves
  // the panel as it was.
  if (!_globalProgress)
    return Log::Error("No Community milestone defined in the event. EventId=" + SecondaryNotificationId());
  ScrollPanel->Init(_globalProgress, _returnToPopupCallback);
  InitDescriptionText(*_globalProgress);
}

void EventPopupGlobalRewardsTabBehaviour::InitDescriptionText(const MilestoneData& track) const {
  DescriptionLabel->Value =
      LocalizationProvider::Translate(track.IsAllRewardsClaimed() ? AllClaimedDescriptionKey : DefaultDescriptionKey);
}
