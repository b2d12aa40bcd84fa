/*
 * Describes a reusable reward cell whose look is made of three parts: a state of the state
 * machine, an animation and a lock. Init sets all of it from one value object and can be called
 * again when the cell returns from the pool. The handlers for video claims and new times use the
 * milestone id given there.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "ui/popups/events/track/EventPassDataConverter.h"

// Declared instead of included, as the fields only refer to these types; code that reaches into
// Item, as the column and animation code does, includes its header itself.
class ArticleItemBehaviour;
class StateMachineComponent;
class VideoRewardButtonBehaviour;

/// One reward of a track. It hands its taps on, except for the reward of a video, which it claims itself.
class EventPassRewardItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Animator> MainAnimator;
  // Names of animations and states are separate sets, even where the words agree: Claimed has a
  // state but plays the default animation.
  std::string AnimDefault = "Default";
  std::string AnimUnlock = "Unlock";
  std::string AnimClaimable = "Claimable";
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateDefault = "Default";
  std::string StateHidden = "Hidden";
  std::string StateClaimable = "Claimable";
  std::string StateClaimed = "Claimed";
  std::string StatePremiumShip = "PremiumShip";
  std::string StateVideoReward = "VideoReward";
  engine::Ref<engine::SceneObject> LockIndicator;
  engine::Ref<ArticleItemBehaviour> Item;
  engine::Ref<engine::Button> PreviewButton;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;  ///< may be none
  engine::Ref<engine::Text> AmountTextTop;                    ///< may be none

  /// The milestone is that of the free row.
  void Init(const EventPassRewardVO& cell, std::int32_t milestoneId);
  // Returns at once; the lock opens later, inside the routine.
  void PlayUnlockAnimation(float delay) { StartRoutine(Unlock(delay)); }
  /// For trying out a template: whatever the reward's state is.
  void Debug_AnimateClaimable() const { Look(StateClaimable, AnimClaimable, false); }
  // Changes the look only, so State still answers with what Init stored.
  void Debug_AnimateClaimed() const { Look(StateClaimed, AnimDefault, false); }
  EventPassRewardItemState State() const { return _state; }

  void OnEnable() override;
  void OnDisable() override;

 private:
  void ApplyState();
  void ShowReward(const RewardVO& reward) const;
  // Const because it alters the objects referred to and none of the cell's own fields.
  void Look(const std::string& state, const std::string& animation, bool isLocked) const;
  void OfferVideo();
  engine::Routine Unlock(float delay);
  void OnFreeVideoRewardClaimed(DateTime time);
  void OnNewAvailableTimeReceived(const MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent& event);

  // Hidden until Init, so a time event that arrives earlier is ignored.
  EventPassRewardItemState _state = EventPassRewardItemState::Hidden;
  std::int32_t _milestoneId = 0;

  BOOST_DESCRIBE_CLASS(EventPassRewardItemBehaviour, (),
                       (Debug_AnimateClaimable, Debug_AnimateClaimed, MainButton, MainAnimator, AnimDefault, AnimUnlock,
                        AnimClaimable, MainStateMachine, StateDefault, StateHidden, StateClaimable, StateClaimed,
                        StatePremiumShip, StateVideoReward, LockIndicator, Item, PreviewButton, VideoRewardButton,
                        AmountTextTop),
                       (), ())
};
