/*
 * Fills three tabs of the event popup: a plain reward bar, a track with a pass and a community
 * track. In each, PostInit picks the tracks from the event's milestones and Show builds the
 * widgets from them, or logs an error if a track it needs is missing. In the first two tabs,
 * claims, unlocks and progress come back as events that lead to Show again, so Show has to build
 * everything from the present data each time.
 */
#include "ui/popups/events/track/EventRewardTabs.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/ModelContextUtils.h"
#include "model/shop/SpecialOffer.h"
#include "ui/framework/milestones/RewardProgressBarBehaviour.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"
#include "ui/popups/events/track/EventPassScrollablePanelBehaviour.h"
#include "ui/shop/offers/EPOfferPopupBehaviour.h"

namespace {

// Takes the first match in the order in which the model hands out the tracks, and answers with an
// empty pointer if there is none. The test sees the definition only, not the player's progress.
template <class Test>
Shared<MilestoneData> FirstTrackOf(const EventData& event, PresentationContext& context, Test matches) {
  for (const Shared<MilestoneData>& track :
       context.GetModel<IMilestoneModel>()->GetMilestonesByIds(event.Milestones())) {
    if (matches(*track->Definition)) return track;
  }
  return {};
}

}  // namespace

void EventPopupRewardsTabBehaviour::PostInit() {
  // Accepts whichever track comes first, since this tab makes no difference between kinds.
  _milestoneData = FirstTrackOf(*_eventData, *Context(), [](const MilestoneDefinition&) { return true; });
}

void EventPopupRewardsTabBehaviour::ForgetEvent() {
  EventPopupTab::ForgetEvent();
  _milestoneData = nullptr;
}

void EventPopupRewardsTabBehaviour::Show() {
  if (!_milestoneData) return Log::Error("No milestone data has been defined. EventId=" + SecondaryNotificationId());
  const ArticleVO benchmark = _milestoneData->GetMilestoneArticle();
  MainLabel->Value = LocalizationProvider::Translate("GUI467", benchmark.Amount);

  // Both lists are filled in the same pass, so an index means the same level in marks and in
  // rewards.
  std::vector<int> marks;
  std::vector<RewardVO> rewards;
  for (const Row<MilestoneRewardDefinition>& level : _milestoneData->RewardDefinitions) {
    marks.push_back(level->MilestoneMarkAmount);
    rewards.push_back(EventUtils::Scaled(level->Reward(), *Context()));
  }
  RewardProgressBar->Init(benchmark, _milestoneData->LastMilestoneClaimIndex(), marks, rewards,
                          engine::Bind<&EventPopupRewardsTabBehaviour::OnClaim>(this),
                          _eventData->CommonDefinition()->BackgroundColor());
}

// The level's number is not used: both commands name the whole track by its id. The outcome
// arrives in OnClaimed.
void EventPopupRewardsTabBehaviour::OnClaim(int, bool isVideoRewardClaim) {
  const auto claim = [this](const CommandInput& input) {
    ModelContextUtils::ProcessCommand<MilestoneModel::OnMilestoneCollectedEvent>(
        Context()->GameModel(), input, engine::Bind<&EventPopupRewardsTabBehaviour::OnClaimed>(this));
  };
  if (isVideoRewardClaim) return claim(CollectMilestoneViaVideoCommandInput{{_milestoneData->Id()}});
  claim(CollectMilestoneCommandInput{_milestoneData->Id()});
}

void EventPopupRewardsTabBehaviour::OnClaimed(const MilestoneModel::OnMilestoneCollectedEvent& event) {
  // The bubble moves on, or it would offer the same reward again.
  Show();
  // The reward comes from the event and not from the track, which may already stand at the next
  // level.
  const RewardVO& reward = event.RewardDef->Reward();
  if (reward.HasItems(ItemType::Container)) {
    Context()->ScreenNavigatorManager->NavigateToTurntableContainer(
        engine::Bind<&EventPopupRewardsTabBehaviour::ReopenRewards>(this));
  }
  // Scaled as in Show, so that the amount agrees with the one on the bar. A doubled claim of 50 is
  // animated as 100, and a reward without an article is not animated at all.
  if (const auto article = EventUtils::FirstArticle(EventUtils::Scaled(reward, *Context())))
    Context()->ArticleAnimatorManager->AnimateCollect(*article * (event.DoubleReward ? 2 : 1));
}

void EventPopupRewardsTabBehaviour::ReopenRewards() const { EventUtils::Reopen(_eventData, Identifier(), *Context()); }

void EventPopupEventPassTabBehaviour::PostInit() {
  // The row of the pass is the one that something has to unlock; the free row is found by its
  // type.
  const auto premium = FirstTrackOf(*_eventData, *Context(), [](const auto& row) { return row.UnlockedById > 0; });
  // This comparison has to come before the member is overwritten. Finding the same track again
  // leaves the animator as it is.
  if (premium != _premiumProgress) Animator->Forget();
  _premiumProgress = premium;
  _freeProgress =
      FirstTrackOf(*_eventData, *Context(), [](const auto& row) { return row.Type() == MilestoneType::Event; });
  // An event without a pass is no mistake: another tab shows its track.
  if (_premiumProgress) CheckRows();
}

// Checks the rows one after the other, so that two missing rows give two messages.
bool EventPopupEventPassTabBehaviour::CheckRows() const {
  const std::string eventId = SecondaryNotificationId();
  if (!_freeProgress) Log::Error("No free milestone defined in the event. EventId=" + eventId);
  if (!_premiumProgress)
    Log::Error("There must be a milestone with 'UnlockedById' defined in the event. EventId=" + eventId);
  return _freeProgress && _premiumProgress;
}

// An event that the player still has to join has no content here, even with both rows present.
bool EventPopupEventPassTabBehaviour::HasContent() const {
  return _premiumProgress && _freeProgress && !EventUtils::JoinRequired(*_eventData, *Context());
}

std::string EventPopupEventPassTabBehaviour::GetHeaderText() const {
  return LocalizationProvider::Translate("GUI1000");
}

void EventPopupEventPassTabBehaviour::Show() {
  if (!CheckRows()) return;
  // The left panel takes the free row first and the scroll panel the pass first. Both rows have
  // the same type, so the compiler would not notice a swap. The answer tells whether the pass is
  // unlocked, which the animator needs further down.
  const bool isUnlocked =
      LeftPanel->Init(_freeProgress, _premiumProgress, _eventData->Definition->Id == EventUtils::AirportEventId, false);
  ScrollPanel->Init(_premiumProgress, _freeProgress, _returnToPopupCallback);
  BackgroundColorizer->Init(*_eventData->CommonDefinition());
  InitEPOffer();
  Animator->TryPlayUnlockAnimationOnInit(isUnlocked);
  OstrelAnimationsBehaviour->Init();
  RegisterEvent<&EventPopupEventPassTabBehaviour::OnContentUnlocked>();
  RegisterEvent<&EventPopupEventPassTabBehaviour::OnMilestoneProgressChanged>();
}

// Takes back what Show has set up. Stopping the routines matters too: a waiting AnimateProgress
// would otherwise call Show and register the events again on a hidden tab.
void EventPopupEventPassTabBehaviour::Hide() {
  StopAllRoutines();
  UnregisterEvent<&EventPopupEventPassTabBehaviour::OnContentUnlocked>();
  UnregisterEvent<&EventPopupEventPassTabBehaviour::OnMilestoneProgressChanged>();
  OstrelAnimationsBehaviour->RemoveListeners();
}

// Passing nullptr takes an earlier offer off the bubble. An offer that has not been presented yet
// also opens at once, so Show can bring up a further popup without a tap.
void EventPopupEventPassTabBehaviour::InitEPOffer() const {
  const EventPassMeasureBubbleBehaviour& bubble = *ScrollPanel->CommonProgressBar->MeasureBubble;
  const auto offer =
      EventUtils::GetEPOfferForMilestone(_freeProgress->Id(), _freeProgress->RemainingProgress(), *Context());
  if (SpecialOfferExtensions::IsNullOrEmpty(offer)) return bubble.ShowOffer(nullptr);

  const auto open = [offer, track = _freeProgress] {
    Context()->PopupManager->Open<EPOfferPopupBehaviour>()->Init(offer, track);
  };
  bubble.ShowOffer(open);
  if (!offer->GroupData->HaveBeenPresented()) open();
}

void EventPopupEventPassTabBehaviour::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  if (!EventPassAnimatorBehaviour::IsPass(event.UnlockId)) return;
  // Forget has to come before Show, because Show already hands the new unlocked state to the
  // animator. The animation itself is played only on an active tab, while the content is rebuilt
  // in either case.
  Animator->Forget();
  Show();
  if (Object().IsActive()) Animator->PlayUnlockAnimation();
}

void EventPopupEventPassTabBehaviour::OnMilestoneProgressChanged(
    const MilestoneModel::OnMilestoneProgressChangedEvent& event) {
  const std::int32_t id = event.MilestoneData->Id();
  // Reading both ids relies on Show, which registers this event only after CheckRows has found
  // both rows.
  if ((id != _premiumProgress->Id() && id != _freeProgress->Id()) || !Object().IsActive()) return;
  // A second change during the animation starts it afresh, so that only the last routine gets as
  // far as its Show.
  StopAllRoutines();
  StartRoutine(AnimateProgress());
}

engine::Routine EventPopupEventPassTabBehaviour::AnimateProgress() {
  // The offer is hidden while the bar moves and returns with the Show at the end.
  ScrollPanel->CommonProgressBar->MeasureBubble->ShowOffer(nullptr);
  const float seconds = ScrollPanel->AnimateProgress();
  // Waits one second longer than the panel asks for: an answer of 2.5 makes 3.5 seconds. The Show
  // after it also lets the panel take taps again, through its Init.
  co_await engine::Seconds(seconds + 1);
  Show();
}

// Looks for the community's track only, so an event without one leaves the tab without content.
void EventPopupGlobalRewardsTabBehaviour::PostInit() {
  _globalProgress =
      FirstTrackOf(*_eventData, *Context(), [](const auto& row) { return row.Type() == MilestoneType::Community; });
}

void EventPopupGlobalRewardsTabBehaviour::Show() {
  if (!_globalProgress)
    return Log::Error("No Community milestone defined in the event. EventId=" + SecondaryNotificationId());
  ScrollPanel->Init(_globalProgress, _returnToPopupCallback);
  DescriptionLabel->Value = LocalizationProvider::Translate(
      _globalProgress->IsAllRewardsClaimed() ? AllClaimedDescriptionKey : DefaultDescriptionKey);
}
