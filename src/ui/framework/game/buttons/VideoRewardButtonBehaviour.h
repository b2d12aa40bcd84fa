/*
 * A button for a rewarded video, with a countdown while none can be had. Init sets the reward
 * action and the times, but leaves the two optional callbacks for start and failure alone. A tap
 * takes the callbacks as they are then, so they have to be set before it.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/time/DateTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/VideoRewardDefinition.h"

class PresentationContext;
class StateMachineComponent;

/// Offers a reward for a video, or counts down to the next one. Its callbacks get the server time of the tap.
class VideoRewardButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // Chooses only which claim state is shown; the tap works the same for both.
  enum class Type { ClaimDouble, Claim };
  using Callback = engine::Delegate<DateTime>;

  engine::Ref<engine::Button> VideoRewardButton;
  engine::Ref<engine::Text> WaitTimeText;
  engine::Ref<StateMachineComponent> StateMachine;
  // These three names are passed to StateMachine, which has to know its states by the same text.
  std::string StateClaimDouble = "ClaimDouble";
  std::string StateClaim = "Claim";
  std::string StateWaitTime = "WaitTime";

  // Before Init this changes nothing, as there is no definition to show.
  void OnEnable() override { UpdateTimeState(); }
  void Update() override;

  void Init(Type type, VideoRewardType videoRewardType, DateTime availableFrom, Callback onRewarded);
  /// Shows with the next refresh.
  void SetNewAvailableFromTime(DateTime availableFrom) { _availableFrom = availableFrom; }
  void SetOnShowRewardedVideo(Callback action) { _showRewardedVideoAction = std::move(action); }
  void SetOnRewardedVideoFailed(Callback action) { _rewardedVideoFailedAction = std::move(action); }
  // Holds the button off until EnableButtonAndResumeUpdate or a new Init lifts the pause.
  void DisableButtonAndPauseUpdate();
  void EnableButtonAndResumeUpdate();
  void SetActive(bool active) { Object().SetActive(active); }

 private:
  void UpdateTimeState();
  void OnClick();

  Type _type = Type::ClaimDouble;
  Shared<const VideoRewardDefinition> _video;  ///< none: the button stays off
  // The owner's earliest time; the ad manager can push the real one later, never earlier.
  DateTime _availableFrom;
  Callback _rewardedAction;
  Callback _showRewardedVideoAction;
  Callback _rewardedVideoFailedAction;
  bool _pauseUpdate = false;

  BOOST_DESCRIBE_CLASS(VideoRewardButtonBehaviour, (),
                       (VideoRewardButton, WaitTimeText, StateMachine, StateClaimDouble, StateClaim, StateWaitTime), (),
                       ())
};
