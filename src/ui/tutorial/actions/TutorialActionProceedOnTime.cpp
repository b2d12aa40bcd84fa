/*
 * Advances the tutorial after a delay, polling the clock while the step is active.
 */
#include "ui/tutorial/actions/TutorialActionProceedOnTime.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/TutorialManager.h"
#include "ui/tutorial/TutorialTimerBehaviour.h"

void TutorialActionProceedOnTime::Activate() {
  // The end is computed once, at activation: 2 seconds and 500 milliseconds give 2 + 500 / 1000.0
  // = 2.5 seconds.
  RepeatWhileActive([this, end = Context()->MotionTime() + TimeSpan::FromSeconds(Seconds + Milliseconds / 1000.0)] {
    if (Context()->MotionTime() >= end) ProceedToNextStep();
  });
  if (ShowTimer) Context()->TutorialManager->GetTutorialTimer()->StartTimer(static_cast<float>(Seconds));
}

void TutorialActionProceedOnTime::Deactivate() {
  if (ShowTimer) Context()->TutorialManager->GetTutorialTimer()->StopTimer();
}
