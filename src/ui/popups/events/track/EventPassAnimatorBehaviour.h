#pragma once
#include <optional>

#include "app/presentation/PresentationContext.h"
#include "engine/animation/Animator.h"
#include "framework/application/VornethBehavior.h"
#include "ui/popups/events/track/EventPassRewardGroupHandlerBehaviour.h"

/// Celebrates a pass that has become the player's.
class EventPassAnimatorBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Animator> MainAnimator;
  std::string UnlockAnim = "Unlock";
  engine::Ref<EventPassRewardGroupHandlerBehaviour> RewardGroupHandler;
  engine::Ref<engine::SceneObject> EpUnlockedPanel;
  float DelayBeforeAnimatingRewards = 0.1f;
  float DelayBetweenAnimatingRewards = 0.1f;

  void PlayUnlockAnimation();
  /// Plays when the pass was still locked at the last look; never at the first one.
  void TryPlayUnlockAnimationOnInit(bool isUnlocked);
  /// The next look is at another pass.
  void Forget() { _unlockAnimPlayed.reset(); }
  /// Whether the content of this id is a row of a track.
  static bool IsPass(std::int32_t unlockId);

 private:
  std::optional<bool> _unlockAnimPlayed;

  BOOST_DESCRIBE_CLASS(EventPassAnimatorBehaviour, (),
                       (MainAnimator, UnlockAnim, RewardGroupHandler, EpUnlockedPanel, DelayBeforeAnimatingRewards,
                        DelayBetweenAnimatingRewards, PlayUnlockAnimation),
                       (), ())
};
