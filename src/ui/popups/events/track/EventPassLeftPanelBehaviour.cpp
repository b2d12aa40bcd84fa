/*
 * Drives the panel beside a track: its visual state, the purchase buttons, the preview of the
 * first train and the free video reward. Init stores both milestones and derives the flags that
 * the other methods read, so it must run before they mean anything. From then on Update compares
 * the scroll position with the first milestone and moves the panel between its states. The video
 * reward runs in a circle: a claim disables the button and sends a command, and an event with the
 * next time enables it again.
 */
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"

#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/shop/SpecialOffer.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/shop/offers/EventPassPopupBehaviour.h"
#include "utils/time/UpdateState.h"

void EventPassLeftPanelBehaviour::OnEnable() {
  // Paired with OnDisable, so a panel that is switched off hears no new times.
  RegisterEvent<&EventPassLeftPanelBehaviour::OnNewAvailableTimeReceived>();
}

void EventPassLeftPanelBehaviour::OnDisable() {
  UnregisterEvent<&EventPassLeftPanelBehaviour::OnNewAvailableTimeReceived>();
}

// A track can come to rest while rewards are still flying, or be built anew where it lies: no scrolling tells of that.
void EventPassLeftPanelBehaviour::Update() {
  if (UpdateState::HighPriorityPrimeUpdate()) HandleStateChange();
}

bool EventPassLeftPanelBehaviour::Init(Shared<MilestoneData> freeMilestone, Shared<MilestoneData> premiumMilestone,
                                       PassOptions options) {
  _freeMilestone = std::move(freeMilestone);
  _premiumMilestone = std::move(premiumMilestone);
  _options = options;
  const IMilestoneModel& milestones = *Context()->GetModel<IMilestoneModel>();
  // Needs the premium milestone stored above, and its answer must be known before StateOf can tell
  // the preparation states from the others.
  _buttonsInitialised = TryInitEventPassButtonsPress();
  _isPremiumLocked = milestones.IsMilestoneLocked(*_premiumMilestone);
  _isScrolledPastFirstMilestone = false;
  // An unlocked pass starts in PremiumActiveState only with the feature on and outside prestige;
  // otherwise StateOf(false) gives PremiumActiveDefaultState, or DefaultState while locked. This
  // stays in place when HandleStateChange leaves early, as it does without a free video reward.
  StateMachine->SetState(!_isPremiumLocked && IsFeatureEnabled() && !options.IsPrestige ? PremiumActiveState
                                                                                        : StateOf(false));

  if (VideoRewardButton && !options.IsPrestige) {
    VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::EventPass,
                            milestones.GetFreeRewardAvailableTime(_freeMilestone->Id()),
                            engine::Bind<&EventPassLeftPanelBehaviour::OnFreeVideoRewardClaimed>(this));
    // With the next time still unknown the button stays off until OnNewAvailableTimeReceived
    // brings one. This has to follow the button's Init.
    if (_freeMilestone->IsNextFreeVideoUnknown) VideoRewardButton->DisableButtonAndPauseUpdate();
  }
  if (PreviewButton) InitPreviewButton();
  for (const auto& button : EventPassPurchaseButtons) button->Object().SetActive(_buttonsInitialised);
  return !_isPremiumLocked;
}

bool EventPassLeftPanelBehaviour::TryInitEventPassButtonsPress() {
  const std::int32_t unlockId = _premiumMilestone->Definition->UnlockedById;
  const Shared<SpecialOffer> offer = EventUtils::GetSpecialOfferForEventPass(unlockId, *Context());
  // The press keeps its own handles to the offer and the milestone, so it stays bound to the pass
  // it was made for until the next Init replaces it.
  const engine::Delegate<> press = [offer, unlockId, premium = _premiumMilestone] {
    if (!offer) {
      return Context()->NotificationManager->ShowFloatingText(
          "Missing active special offer definition for UnlockId=" + std::to_string(unlockId), 2);
    }
    Context()->PopupManager->Open<EventPassPopupBehaviour>()->Init(offer, premium);
  };
  for (const auto& button : EventPassPurchaseButtons) button->OnClick.Set(press);
  // The answer decides whether the purchase buttons are shown at all; the floating text covers a
  // press that happens without an offer.
  return static_cast<bool>(offer);
}

void EventPassLeftPanelBehaviour::InitPreviewButton() {
  const auto& levels = _premiumMilestone->RewardDefinitions;
  // The empty check guards levels[0]; only the first level is searched for a train.
  const bool hasTrain = !levels.empty() && EventUtils::FindTrainContainer(levels[0]->Reward(), *Context());
  PreviewButton->Object().SetActive(hasTrain);
  // Captures a copy of the first element, since the local reference to the list ends with this
  // method.
  if (hasTrain) PreviewButton->OnClick.Set([this, first = levels[0]] { ShowTurntablePreview(*first); });
}

void EventPassLeftPanelBehaviour::ShowTurntablePreview(const MilestoneRewardDefinition& reward) {
  if (const auto container = EventUtils::FindTrainContainer(reward.Reward(), *Context()))
    EventUtils::PreviewTrain(*container, Object(), *Context());
}

bool EventPassLeftPanelBehaviour::IsFeatureEnabled() const {
  // A missing definition counts as switched off.
  const auto feature = Context()->Definitions().Find<GameFeatureDefinition>(_updatedEventPassFeatureId);
  return feature && feature->Enabled;
}

void EventPassLeftPanelBehaviour::HandleStateChange() {
  // The scroll and animation parts may be absent, and before Init there is no free milestone; in
  // these cases the panel keeps its state.
  if (!_freeMilestone || !IsFeatureEnabled() || !ScrollAnimationBehaviour || !OstrelAnimationsBehaviour) return;
  if (!Context()->GetModel<IMilestoneModel>()->HasMilestoneFreeVideoReward(_freeMilestone->Id())) return;
  // While a move is playing or no columns exist, nothing is recorded, so a crossing in that time
  // is picked up by a later update.
  if (OstrelAnimationsBehaviour->IsAnimationPlaying() || !OstrelAnimationsBehaviour->HasColumns()) return;

  const bool isPast = ScrollAnimationBehaviour->IsScrolledPastMilestone(1);
  // Runs in prestige too, where only the panel's state is left alone.
  HandleOstrelAnimation(isPast);
  if (!_options.IsPrestige) StateMachine->CheckAndSetState(StateOf(isPast));
  for (const auto& button : EventPassPurchaseButtons) button->Object().SetActive(_buttonsInitialised);
}

void EventPassLeftPanelBehaviour::HandleOstrelAnimation(bool isPast) {
  // Stores the new side and compares it with the old one, so a move starts only on a crossing.
  // From false to true the group or the lower section moves, from true to false it moves back, and
  // a repeated value does nothing.
  if (std::exchange(_isScrolledPastFirstMilestone, isPast) == isPast) return;
  if (!isPast) return OstrelAnimationsBehaviour->MoveBackRewardGroup(_options.IsAirport);
  // Only a locked pass outside the airport moves the whole reward group; an unlocked pass or the
  // airport moves the lower section.
  if (_isPremiumLocked && !_options.IsAirport) return OstrelAnimationsBehaviour->MoveRewardGroup();
  OstrelAnimationsBehaviour->MoveLowerSection();
}

const std::string& EventPassLeftPanelBehaviour::StateOf(bool isPast) const {
  // An unlocked pass is settled first, so the airport and preparation states are reached only
  // while locked and past the first milestone. Locked, past it, not at the airport and without an
  // offer gives ScrolledPastFirstMilestonePrepPhaseState.
  if (!_isPremiumLocked) return isPast ? PremiumActiveState : PremiumActiveDefaultState;
  if (!isPast) return DefaultState;
  if (_options.IsAirport)
    return _buttonsInitialised ? ScrolledPastFirstMilestoneAirportState
                               : ScrolledPastFirstMilestonePrepPhaseAirportState;
  return _buttonsInitialised ? ScrolledPastFirstMilestoneState : ScrolledPastFirstMilestonePrepPhaseState;
}

void EventPassLeftPanelBehaviour::OnFreeVideoRewardClaimed(DateTime) {
  if (const auto article =
          EventUtils::FirstArticle(EventUtils::Scaled(_freeMilestone->Definition->Reward(), *Context())))
    Context()->ArticleAnimatorManager->AnimateCollect(*article, OstrelAnimationsBehaviour->GetBottomRewardPosition());
  // Disabled before the command goes out: if the new time arrived while the command runs,
  // disabling afterwards would switch off a button that was just enabled.
  VideoRewardButton->DisableButtonAndPauseUpdate();
  Context()->ProcessCommand(CollectMilestoneFreeVideoRewardCommandInput{{_freeMilestone->Id()}});
}

void EventPassLeftPanelBehaviour::OnNewAvailableTimeReceived(
    const MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent& event) {
  // Times for other milestones are ignored, as the event carries the id it belongs to.
  if (!VideoRewardButton || !_freeMilestone || event.MilestoneId != _freeMilestone->Id()) return;
  // The new time is set before updates resume, so the button does not run on with the old one.
  VideoRewardButton->SetNewAvailableFromTime(event.AvailableFrom);
  VideoRewardButton->EnableButtonAndResumeUpdate();
}
