/*
 * Turns the time since a start moment into the fill of a ring, and hides its object when the time
 * is up.
 */
#include "ui/tutorial/TutorialTimerBehaviour.h"

#include "app/presentation/PresentationContext.h"

void TutorialTimerBehaviour::StartTimer(float seconds) {
  _startTime = Context()->MotionTime();
  _duration = seconds;
  Object().SetActive(true);
}

void TutorialTimerBehaviour::StopTimer() {
  _duration = 0;
  Object().SetActive(false);
}

float TutorialTimerBehaviour::GetCurrentProgress(DateTime time) const {
  // Under 0.1 counts as over, which also spares a stopped timer, whose duration is 0, a division
  // by zero.
  return std::abs(_duration) < 0.1f ? 1 : static_cast<float>((time - _startTime).TotalSeconds()) / _duration;
}

void TutorialTimerBehaviour::Update() {
  const float progress = GetCurrentProgress(Context()->MotionTime());
  RadialLoadingImage->FillAmount = engine::Clamp01(1 - progress);
  if (progress >= 1) StopTimer();
}
