/*
 * Keeps what the first look at a pass found, so that its celebration plays on the change from
 * locked to unlocked and not at every opening.
 */
#include "ui/popups/events/track/EventPassAnimatorBehaviour.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/UnlockedContentDefinition.h"

void EventPassAnimatorBehaviour::PlayUnlockAnimation() {
  _unlockAnimPlayed = true;
  EpUnlockedPanel->SetActive(true);
  MainAnimator->Play(UnlockAnim);
  RewardGroupHandler->AnimateUnlock(DelayBeforeAnimatingRewards, DelayBetweenAnimatingRewards);
}

void EventPassAnimatorBehaviour::TryPlayUnlockAnimationOnInit(bool isUnlocked) {
  // Only an empty memory takes the answer: a first true mutes later calls, a first false lets a
  // later true play once.
  if (!_unlockAnimPlayed) _unlockAnimPlayed = isUnlocked;
  if (isUnlocked && !*_unlockAnimPlayed) PlayUnlockAnimation();
}

bool EventPassAnimatorBehaviour::IsPass(std::int32_t unlockId) {
  const auto content = Context()->Definitions().Find<UnlockedContentDefinition>(unlockId);
  return content && content->ContentType == UnlockedContentType::Milestone;
}
