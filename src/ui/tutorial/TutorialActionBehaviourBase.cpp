/*
 * Gives tutorial actions their link to the sequence that owns them and the means to move it on.
 * Inject has to run first, because the step changes go through Sequence.
 */
#include "ui/tutorial/TutorialActionBehaviourBase.h"

#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionBehaviourBase::Inject(TutorialSequenceBehaviour& sequence) { Sequence = &sequence; }

void TutorialActionBehaviourBase::ProceedToNextStep() {
  // An action that is disabled or whose object is inactive asks in vain, so a late callback from a
  // step already left does not skip the current one.
  if (IsActiveAndEnabled()) StartRoutine(ProceedInNextFrame());
}

engine::Routine TutorialActionBehaviourBase::ProceedInNextFrame() {
  co_await engine::NextFrame();
  Sequence->ActivateNextStep();
}

void TutorialActionBehaviourBase::ActivateThisStep() {
  Object().SetActive(true);
  // Sibling indices count from 0 and steps from 1: the third child has index 2 and starts the
  // sequence at step 3.
  Sequence->StartSequence(Object().SiblingIndex() + 1);
}

void TutorialActionBehaviourBase::RepeatWhileActive(engine::Delegate<> callback) {
  StartRoutine(Repeat(std::move(callback)));
}

engine::Routine TutorialActionBehaviourBase::Repeat(engine::Delegate<> callback) {
  // The check comes again after each wait, so the callback is not called once the action has been
  // disabled.
  while (IsEnabled()) {
    callback();
    co_await engine::NextFrame();
  }
}
