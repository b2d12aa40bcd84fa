/*
 * Shows one reward cell according to its state and runs the claim of a video reward. Init stores
 * the state, wires the taps, and then sets the look before the content. For a video reward it also
 * prepares the video button from the milestone model. After a claim that button stays disabled
 * until an event brings the milestone's next time, which is why the component listens while it is
 * enabled.
 */
#include "ui/popups/events/track/EventPassRewardItemBehaviour.h"

#include <stdexcept>

#include "app/effects/ArticleAnimatorManager.h"
#include "model/events/MilestoneModel.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/events/EventUtils.h"

void EventPassRewardItemBehaviour::OnEnable() {
  RegisterEvent<&EventPassRewardItemBehaviour::OnNewAvailableTimeReceived>();
}

void EventPassRewardItemBehaviour::OnDisable() {
  UnregisterEvent<&EventPassRewardItemBehaviour::OnNewAvailableTimeReceived>();
}

void EventPassRewardItemBehaviour::Init(const EventPassRewardVO& cell, std::int32_t milestoneId) {
  _state = cell.State;
  _milestoneId = milestoneId;
  MainButton->OnClick.Set(cell.OnClick);
  PreviewButton->OnClick.Set(cell.OnClick);
  // A video reward is claimed through its own button, so the main one takes no taps in that state.
  MainButton->Interactable = _state != EventPassRewardItemState::VideoReward;
  ApplyState();
  ShowReward(cell.Reward);
}

void EventPassRewardItemBehaviour::ShowReward(const RewardVO& reward) const {
  if (reward.IsEmpty()) {
    Item->Clear();
  } else {
    Item->Init(reward[0]);
  }
  // In its last life it may have lent its picture to the left panel.
  Item->ArticleImage->Object().SetActive(true);
  if (!AmountTextTop) return;
  const std::string amount = reward.IsEmpty() ? "" : ItemExtensions::GetVisuals(reward[0], *Context()).Description;
  // A missing amount is written as one space, so the text is not left empty.
  AmountTextTop->Value = amount.empty() ? " " : amount;
}

void EventPassRewardItemBehaviour::ApplyState() {
  using enum EventPassRewardItemState;
  switch (_state) {
    // The lock is passed its own current state, so hiding a cell leaves it as it was.
    case Hidden: return Look(StateHidden, AnimDefault, LockIndicator->IsActiveSelf());
    case Locked: return Look(StateDefault, AnimDefault, true);
    case Unlocked: return Look(StateDefault, AnimDefault, false);
    case Claimable: return Look(StateClaimable, AnimClaimable, false);
    case Claimed: return Look(StateClaimed, AnimDefault, false);
    case PremiumShip: return Look(StatePremiumShip, AnimDefault, true);
    case VideoReward: Look(StateVideoReward, AnimDefault, false); return OfferVideo();
  }
  // Reached only by a value without a case above, as each case returns.
  throw std::out_of_range("state");
}

void EventPassRewardItemBehaviour::Look(const std::string& state, const std::string& animation, bool isLocked) const {
  MainStateMachine->SetState(state);
  MainAnimator->Play(animation);
  LockIndicator->SetActive(isLocked);
}

void EventPassRewardItemBehaviour::OfferVideo() {
  if (!VideoRewardButton) return;
  const auto milestones = Context()->GetModel<IMilestoneModel>();
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::EventPass,
                          milestones->GetFreeRewardAvailableTime(_milestoneId),
                          engine::Bind<&EventPassRewardItemBehaviour::OnFreeVideoRewardClaimed>(this));
  // While the next time is unknown, the time passed to Init cannot be relied on, so the button
  // waits for OnNewAvailableTimeReceived.
  if (milestones->GetMilestoneById(_milestoneId)->IsNextFreeVideoUnknown)
    VideoRewardButton->DisableButtonAndPauseUpdate();
}

// The lock stays visible through the delay, which lets a row of columns open in turn. The stored
// state and the state machine are not touched.
engine::Routine EventPassRewardItemBehaviour::Unlock(float delay) {
  co_await engine::Seconds(delay);
  LockIndicator->SetActive(false);
  MainAnimator->Play(AnimUnlock);
}

void EventPassRewardItemBehaviour::OnFreeVideoRewardClaimed(DateTime) {
  // Comes first, so that the button cannot start a second claim while this one is under way.
  VideoRewardButton->DisableButtonAndPauseUpdate();
  const Shared<MilestoneData> milestone = Context()->GetModel<IMilestoneModel>()->GetMilestoneById(_milestoneId);
  // A reward without an article skips the animation, but the claim below is still sent.
  if (const auto article = EventUtils::FirstArticle(EventUtils::Scaled(milestone->Definition->Reward(), *Context())))
    Context()->ArticleAnimatorManager->AnimateCollect(*article, GetTransform().Position());
  Context()->ProcessCommand(CollectMilestoneFreeVideoRewardCommandInput{{_milestoneId}});
}

void EventPassRewardItemBehaviour::OnNewAvailableTimeReceived(
    const MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent& event) {
  // The event reaches each enabled cell, whatever its milestone, and a pooled cell may have
  // changed its state since; only the cell that offers this milestone's video may wake its button.
  if (_state != EventPassRewardItemState::VideoReward || !VideoRewardButton || event.MilestoneId != _milestoneId)
    return;
  VideoRewardButton->SetNewAvailableFromTime(event.AvailableFrom);
  VideoRewardButton->EnableButtonAndResumeUpdate();
}
