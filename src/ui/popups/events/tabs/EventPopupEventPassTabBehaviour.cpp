/*
 * Looks up two milestone tracks of the event, a free and a premium one, and hands them to the
 * panels that draw them. PostInit finds the tracks, and Show draws nothing unless both exist; then
 * it sets up the panels, the offer and the animations and starts to listen. An unlocked pass leads
 * straight to a new Show, progress on a track to an animation first and Show after it. Hide ends
 * both the listening and the running routine.
 */
#include "ui/popups/events/tabs/EventPopupEventPassTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/shop/SpecialOffer.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/track/BackgroundColorizerBehaviour.h"
#include "ui/popups/events/track/EventPassAnimatorBehaviour.h"
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"
#include "ui/popups/events/track/EventPassOstrelAnimationsBehaviour.h"
#include "ui/popups/events/track/EventPassProgressBarBehaviour.h"
#include "ui/popups/events/track/EventPassScrollablePanelBehaviour.h"
#include "ui/shop/offers/EPOfferPopupBehaviour.h"

void EventPopupEventPassTabBehaviour::PostInit() {
  const auto premium =
      EventUtils::FindTrack(*_eventData, *Context(), [](const auto& row) { return row.UnlockedById > 0; });
  // Compared before the field is overwritten: the animator forgets its state when the premium
  // track is another one, not when the same track is found again.
  if (premium != _premiumProgress) Animator->Forget();
  _premiumProgress = premium;
  _freeProgress = EventUtils::FindTrack(*_eventData, *Context(),
                                        [](const auto& row) { return row.Type() == MilestoneType::Event; });
  // An event without a pass is no mistake: another tab shows its track.
  if (_premiumProgress) CheckRows();
}

// Logs each missing track on its own, so with both absent two errors appear, and returns true just
// when both are there.
bool EventPopupEventPassTabBehaviour::CheckRows() const {
  const std::string eventId = SecondaryNotificationId();
  if (!_freeProgress) Log::Error("No free milestone defined in the event. EventId=" + eventId);
  if (!_premiumProgress)
    Log::Error("There must be a milestone with 'UnlockedById' defined in the event. EventId=" + eventId);
  return _freeProgress && _premiumProgress;
}

bool EventPopupEventPassTabBehaviour::HasContent() const {
  return _premiumProgress && _freeProgress && !EventUtils::JoinRequired(*_eventData, *Context());
}

std::string EventPopupEventPassTabBehaviour::GetHeaderText() const {
  return LocalizationProvider::Translate("GUI1000");
}

void EventPopupEventPassTabBehaviour::Show() {
  if (!CheckRows()) return;
  const bool isUnlocked = LeftPanel->Init(_freeProgress, _premiumProgress,
                                          {.IsAirport = _eventData->Definition->Id == EventUtils::AirportEventId});
  ScrollPanel->Init(_premiumProgress, _freeProgress, _returnToPopupCallback);
  BackgroundColorizer->Init(*_eventData->CommonDefinition());
  InitEPOffer();
  Animator->TryPlayUnlockAnimationOnInit(isUnlocked);
  OstrelAnimationsBehaviour->Init();
  RegisterEvent<&EventPopupEventPassTabBehaviour::OnContentUnlocked>();
  RegisterEvent<&EventPopupEventPassTabBehaviour::OnMilestoneProgressChanged>();
}

void EventPopupEventPassTabBehaviour::Hide() {
  // A routine still waiting in AnimateProgress would call Show on the hidden tab and register the
  // handlers again.
  StopAllRoutines();
  UnregisterEvent<&EventPopupEventPassTabBehaviour::OnContentUnlocked>();
  UnregisterEvent<&EventPopupEventPassTabBehaviour::OnMilestoneProgressChanged>();
  OstrelAnimationsBehaviour->RemoveListeners();
}

void EventPopupEventPassTabBehaviour::InitEPOffer() const {
  const EventPassMeasureBubbleBehaviour& bubble = *ScrollPanel->CommonProgressBar->MeasureBubble;
  const auto offer =
      EventUtils::GetEPOfferForMilestone(_freeProgress->Id(), _freeProgress->RemainingProgress(), *Context());
  if (SpecialOfferExtensions::IsNullOrEmpty(offer)) return bubble.ShowOffer(nullptr);

  // Holds the offer and the track by value, since the bubble may call it long after this method
  // has returned.
  const auto open = [offer, track = _freeProgress] {
    Context()->PopupManager->Open<EPOfferPopupBehaviour>()->Init(offer, track);
  };
  bubble.ShowOffer(open);
  // An offer not yet presented opens at once as well; later it waits for the bubble.
  if (!offer->GroupData->HaveBeenPresented()) open();
}

void EventPopupEventPassTabBehaviour::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  if (!EventPassAnimatorBehaviour::IsPass(event.UnlockId)) return;
  Animator->Forget();
  Show();
  if (Object().IsActive()) Animator->PlayUnlockAnimation();
}

void EventPopupEventPassTabBehaviour::OnMilestoneProgressChanged(
    const MilestoneModel::OnMilestoneProgressChangedEvent& event) {
  const std::int32_t id = event.MilestoneData->Id();
  if (!Object().IsActive() || (id != _premiumProgress->Id() && id != _freeProgress->Id())) return;
  // A second change during the animation restarts it, so that two routines do not end in two calls
  // of Show.
  StopAllRoutines();
  StartRoutine(AnimateProgress());
}

engine::Routine EventPopupEventPassTabBehaviour::AnimateProgress() {
  ScrollPanel->CommonProgressBar->MeasureBubble->ShowOffer(nullptr);
  const float seconds = ScrollPanel->AnimateProgress();
  // The wait outlasts the animation by a second: 2.5 seconds of movement give 3.5 before Show
  // draws the tab anew.
  co_await engine::Seconds(seconds + 1);
  Show();
}
