/*
 * Declares the visible parts of a track, from a single reward up to the whole row of columns. The
 * handler takes the converter's column values, a column takes one of them, and a reward takes one
 * cell with its state and tap action. An unlock goes the same way down, from the handler's delays
 * to the delay of a single reward. The handler keeps the columns and each reward keeps its own
 * state, so callers ask these objects and need no copy of the values.
 */
#pragma once

#include "app/presentation/PresentationContext.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "ui/popups/events/track/EventPassDataConverter.h"

// Declared only, since references are all this header needs; a source that calls into one of these
// must include its header.
class ArticleItemBehaviour;
class StateMachineComponent;
class VideoRewardButtonBehaviour;

/// One reward of a track. It hands its taps on, except for the reward of a video, which it claims itself.
class EventPassRewardItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Animator> MainAnimator;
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
  // Returns at once, as the delay runs inside the routine; a caller can start many rewards in one
  // loop with growing delays.
  void PlayUnlockAnimation(float delay) { StartRoutine(Unlock(delay)); }
  EventPassRewardItemState State() const { return _state; }

  void OnEnable() override;
  void OnDisable() override;

 private:
  void ApplyState();
  // Takes the state name, the animation name and the lock together, so that the three parts of a
  // reward's appearance are given in one call.
  void Look(const std::string& state, const std::string& animation, bool isLocked) const;
  void OfferVideo();
  engine::Routine Unlock(float delay);
  void OnFreeVideoRewardClaimed(DateTime time);
  void OnNewAvailableTimeReceived(const MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent& event);

  // Until another state is stored, State() answers Hidden, the same value that the converter gives
  // a cell without a reward.
  EventPassRewardItemState _state = EventPassRewardItemState::Hidden;
  std::int32_t _milestoneId = 0;

  // Lists the public fields for reflection. A renamed or removed field must be changed here too or
  // the build fails, while a new one that is left out is merely not described.
  BOOST_DESCRIBE_CLASS(EventPassRewardItemBehaviour, (),
                       (MainButton, MainAnimator, AnimDefault, AnimUnlock, AnimClaimable, MainStateMachine,
                        StateDefault, StateHidden, StateClaimable, StateClaimed, StatePremiumShip, StateVideoReward,
                        LockIndicator, Item, PreviewButton, VideoRewardButton, AmountTextTop),
                       (), ())
};

/// A column's mark, with an arrow to each of its rewards.
class EventPassMilestoneSignBehaviour : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> UpperArrow;
  engine::Ref<engine::SceneObject> LowerArrow;
  engine::Ref<engine::Text> Text;
  std::string ProgressPostfix;

  // Can be const because the arrows and the text are separate objects behind references; the
  // sign's own fields stay as they are.
  void Init(const std::string& text, bool showUpperArrow, bool showLowerArrow) const;

  BOOST_DESCRIBE_CLASS(EventPassMilestoneSignBehaviour, (), (UpperArrow, LowerArrow, Text, ProgressPostfix), (), ())
};

// One column on screen, the counterpart of one EventPassVerticalGroupVO: two rewards and the mark
// they share. It also serves as the type of the handler's prefab.
class EventPassVerticalRewardGroup : public engine::Component {
 public:
  engine::Ref<EventPassRewardItemBehaviour> UpperItem;
  engine::Ref<EventPassRewardItemBehaviour> LowerItem;
  engine::Ref<EventPassMilestoneSignBehaviour> MilestoneSign;

  void Init(const EventPassVerticalGroupVO& column, std::int32_t milestoneId) const;

  BOOST_DESCRIBE_CLASS(EventPassVerticalRewardGroup, (), (UpperItem, LowerItem, MilestoneSign), (), ())
};

/// The columns of a track.
class EventPassRewardGroupHandlerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::RectTransform> Viewport;
  engine::Ref<engine::RectTransform> Parent;
  engine::Ref<EventPassVerticalRewardGroup> VerticalRewardGroupPrefab;

  // Read from the prefab, so the width is known before any column exists: a prefab 180 wide
  // answers 180 for 0 or 30 columns. The prefab must be set and have a rect transform.
  float GetVerticalGroupWidth() const { return VerticalRewardGroupPrefab->GetTransform().AsRect()->SizeDelta().x; }
  void InstantiateRewards(const std::vector<EventPassVerticalGroupVO>& rewards, std::int32_t milestoneId);
  /// None on an empty track.
  engine::Ref<EventPassVerticalRewardGroup> FirstRewardGroup() const {
    return _instances.empty() ? nullptr : _instances.front();
  }

  /// The locks of the columns in view open one after the other.
  void AnimateUnlock(float delayBefore, float delayBetween) const;
  bool IsRewardVisible(const engine::Transform& reward) const;

 private:
  // FirstRewardGroup() answers the front element, so the order here matters: the converter
  // delivers columns by ascending mark, and the front is the lowest mark only while that order is
  // kept.
  std::vector<engine::Ref<EventPassVerticalRewardGroup>> _instances;

  BOOST_DESCRIBE_CLASS(EventPassRewardGroupHandlerBehaviour, (), (Viewport, Parent, VerticalRewardGroupPrefab), (), ())
};
