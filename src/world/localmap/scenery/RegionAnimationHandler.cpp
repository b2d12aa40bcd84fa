/*
 * Plays a clip after a delay and, when looping, restarts it at a fixed interval from a coroutine.
 * On an object with the play-once extension, the handler's own enable starts nothing; the
 * extension starts it instead, unless the preference under its key is already set.
 */
#include "world/localmap/scenery/RegionAnimationHandler.h"

#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"
#include "framework/logging/Log.h"

void RegionAnimationHandler::OnEnable() {
  if (!GetComponent<RegionAnimationPlayOnceExtension>()) StartAnimation();
}

void RegionAnimationHandler::StartAnimation() {
  // The flag is set after the delay, so a start cut short while waiting does not use up the single
  // play.
  if (!Clip || (PlayOnlyOnce && _animationPlayed)) return;
  Stop();
  State(kDefaultStateName).Speed = AnimationSpeed;
  State(kDefaultStateName).SetTime(FirstStartTime);
  // Ends an earlier coroutine, or two loops would restart the same clip in turn.
  StopAllRoutines();
  StartRoutine(PlayAfterDelay());
}

engine::Routine RegionAnimationHandler::PlayAfterDelay() {
  co_await engine::Seconds(StartDelayTime);
  _animationPlayed = true;
  Play();
  while (Loop) {
    co_await engine::Seconds(LoopAfterTime);
    Stop();
    Sample();
    co_await engine::NextFrame();
    // Loop may have been switched off during the waits above.
    if (Loop) Play();
  }
}

void RegionAnimationHandler::StopAnimation() {
  if (Wrap == engine::WrapMode::ClampForever) return;
  StopAllRoutines();
  Stop();
  Sample();
  if (!Clip) Log::Warning("Animation clip is missing from object: " + Object().Name, "RegionAnimationHandler");
}

void RegionAnimationPlayOnceExtension::OnEnable() {
  engine::Preferences& preferences = engine::Engine::Get().GetPreferences();
  if (preferences.GetBool(Key())) return;
  GetComponent<RegionAnimationHandler>()->StartAnimation();
  preferences.SetBool(Key(), true);
}

void RegionAnimationPlayOnceExtension::OnDisable() {
  if (const auto animation = GetComponent<RegionAnimationHandler>()) animation->StopAnimation();
}
