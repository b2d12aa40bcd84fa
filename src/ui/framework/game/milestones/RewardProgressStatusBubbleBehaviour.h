#pragma once
#include <string>

#include "engine/time/DateTime.h"
#include "engine/tweens/Tween.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/game/buttons/ClaimButtonType.h"
#include "ui/framework/texts/ImageTextPair.h"

class ClaimRewardButtonBehaviour;
class PresentationContext;
class StateMachineComponent;
class VideoRewardButtonBehaviour;

/// A bubble that points at a place on a track or a calendar: an amount, a text, or buttons that claim a reward.
class RewardProgressStatusBubbleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  enum class ArrowSide { Bottom, Top };
  /// The video button brings the time of its tap, the plain one the smallest time.
  using Claim = engine::Delegate<DateTime>;

  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateClaimable = "Claimable";
  std::string StateShowArticle = "Article";
  std::string StateText = "Text";
  engine::Ref<StateMachineComponent> ArrowStateMachine;
  std::string StateArrowTop = "Top";
  std::string StateArrowBottom = "Bottom";
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<ClaimRewardButtonBehaviour> ClaimRewardButton;
  ImageTextPair Article;
  engine::Ref<engine::Text> TextLabel;
  engine::Ref<engine::SceneObject> Arrows;
  float VerticalPosition = 100;

  // These two glide to their place along the track and take no taps on the way.
  void InitArticle(float position, std::int32_t articleId, const std::string& text);
  /// Articles can be doubled by a video.
  void InitClaimable(float position, bool isArticleClaim, const Claim& onClaim);

  // These two stay where they are.
  void InitClaimable(ClaimButtonType type, bool canDouble, ArrowSide arrow, DateTime availableAt, const Claim& onClaim);
  void InitText(const std::string& text);

  /// A step above the place, or below it where there is no room, and always inside its parent.
  void InitClaimableForCalendar(engine::Vector3 position, engine::Vector2 step, bool canDouble, const Claim& onClaim,
                                const Claim& onDoubleClaim);

  bool IsClaimableStateActive() const;
  /// The caption of the plain button when articles are claimed.
  void OverrideClaimLocaKey(std::string key) { _overrideClaimTextOnArticles = std::move(key); }

 private:
  void SetStates(const std::string& state, ArrowSide arrow) const;
  void SetPosition(float x);
  void FitToPosition(engine::Vector3 position, engine::Vector2 step);

  std::string _overrideClaimTextOnArticles;
  engine::TweenHandle _glide;

  BOOST_DESCRIBE_CLASS(RewardProgressStatusBubbleBehaviour, (),
                       (MainStateMachine, StateClaimable, StateShowArticle, StateText, ArrowStateMachine, StateArrowTop,
                        StateArrowBottom, VideoRewardButton, ClaimRewardButton, Article, TextLabel, Arrows,
                        VerticalPosition),
                       (), ())
};
