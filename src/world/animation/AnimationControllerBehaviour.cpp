/*
 * Plays a set of clips on their own players, each started by a routine after its delay. Play first
 * calls Stop, which cancels pending delays and poses the start points, then starts one routine per
 * event. SpeedMultiplier scales both delays and clips, so a change reaches those already under
 * way.
 */
#include "world/animation/AnimationControllerBehaviour.h"

#include "engine/frame/Time.h"

void AnimationControllerBehaviour::AnimationEvent::Play(float speed) {
  if (!AnimComponent || !AnimClip) return;
  AnimComponent->Clip = AnimClip;
  AnimComponent->State(AnimClip->Name).Speed = speed;
  AnimComponent->Play();
}

void AnimationControllerBehaviour::AnimationEvent::Reset(float speed) {
  if (!AnimComponent || !AnimClip) return;
  AnimComponent->Stop();
  AnimComponent->Clip = AnimClip;
  AnimComponent->State(AnimClip->Name).Speed = speed;
  AnimComponent->Sample();
}

void AnimationControllerBehaviour::AnimationEvent::OnSpeedMultiplierChanged(float speed) {
  // A clip that has not started needs nothing: Play hands it the speed of that moment.
  if (IsClipPlaying()) AnimComponent->State(AnimClip->Name).Speed = speed;
}

bool AnimationControllerBehaviour::AnimationEvent::IsClipPlaying() const {
  return AnimComponent && AnimClip && AnimComponent->HasState(AnimClip->Name) &&
         AnimComponent->State(AnimClip->Name).IsPlaying();
}

void AnimationControllerBehaviour::Play() {
  Stop();
  if (!Object().IsActive()) return;
  for (std::size_t i = 0; i < AnimationEvents.size(); ++i) {
    AnimationEvents[i].Delay = StartRoutine(PlayDelayedBySequenceStartTime(i));
  }
}

engine::Routine AnimationControllerBehaviour::PlayDelayedBySequenceStartTime(std::size_t index) {
  const double start = engine::Time::Now();
  // Worked out anew in each frame, so a new multiplier shortens or stretches a running delay: 6
  // seconds at speed 2 last 3. The multiplier must be above 0.
  while (engine::Time::Now() <= start + AnimationEvents[index].SequenceStartTime / SpeedMultiplier) {
    co_await engine::NextFrame();
  }
  AnimationEvents[index].Play(SpeedMultiplier);
}

void AnimationControllerBehaviour::Stop() {
  // Ends the delays only. Clips that already play go on, unless their event is a start point.
  StopAllRoutines();
  for (AnimationEvent& event : AnimationEvents) {
    if (event.IsStartPoint) event.Reset(SpeedMultiplier);
  }
}

bool AnimationControllerBehaviour::IsPlaying() const {
  return std::ranges::any_of(AnimationEvents, &AnimationEvent::IsPlaying);
}

float AnimationControllerBehaviour::LongestAnimationDelay() const {
  float latest = 0;
  for (const AnimationEvent& event : AnimationEvents) latest = std::max(latest, event.SequenceStartTime);
  // Starts at 2 and 5 with 1 after the last give 3 seconds at speed 2. The lengths of the clips
  // are not counted.
  return (latest + DelayAfterLastAnimation) / SpeedMultiplier;
}

void AnimationControllerBehaviour::SetSpeedMultiplier(float multiplier) {
  SpeedMultiplier = multiplier;
  for (AnimationEvent& event : AnimationEvents) event.OnSpeedMultiplierChanged(multiplier);
}
