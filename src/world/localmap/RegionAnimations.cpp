/*
 * Moves the scenery of a region: clips started after a delay, clips opened and closed by trains,
 * and objects that face the camera. A timed clip starts itself on enabling unless a play-once
 * extension sits beside it, which then starts it after checking a stored preference. For a bridge,
 * the trigger counts train colliders and calls Open or Close. Those only choose a direction, which
 * Update turns into the sign of the clip's speed on every frame.
 */
#include "world/localmap/RegionAnimations.h"

#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"
#include "framework/logging/Log.h"
#include "world/trains/AITrainVehicleBehaviour.h"

namespace {
constexpr const char* DefaultStateName = "Default";
}

bool IsTrainCollider(const engine::Collider& collider) {
  return static_cast<bool>(collider.Object().GetComponentInParent<AITrainVehicleBehaviour>());
}

void RegionAnimationHandler::OnEnable() {
  if (!GetComponent<RegionAnimationPlayOnceExtension>()) StartAnimation();
}

void RegionAnimationHandler::StartAnimation() {
  if (!Clip || (PlayOnlyOnce && _animationPlayed)) return;
  Stop();
  State(DefaultStateName).Speed = AnimationSpeed;
  State(DefaultStateName).SetTime(FirstStartTime);
  // A restart drops the routine that is still waiting or looping, so two never drive the clip at
  // once.
  StopAllRoutines();
  StartRoutine(PlayAfterDelay());
}

engine::Routine RegionAnimationHandler::PlayAfterDelay() {
  co_await engine::Seconds(StartDelayTime);
  // Set after the delay, so a start that is cancelled while waiting does not use up PlayOnlyOnce.
  _animationPlayed = true;
  Play();
  while (Loop) {
    co_await engine::Seconds(LoopAfterTime);
    Stop();
    Sample();
    co_await engine::NextFrame();
    // Loop is tested again because it may have been cleared during the waits; the clip then stays
    // stopped.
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
  // Stored as soon as the start is requested, so a play that is cut short still counts.
  preferences.SetBool(Key(), true);
}

void RegionAnimationPlayOnceExtension::OnDisable() {
  if (const auto animation = GetComponent<RegionAnimationHandler>()) animation->StopAnimation();
}

void Region_AnimationHandler::InitMe() {
  if (!TargetAnim) TargetAnim = GetComponent<engine::ClipPlayer>();
  if (TargetAnim) TargetAnim->PlayAutomatically = false;
}

void Region_AnimationHandler::Update() {
  if (!TargetAnim->Clip) return;
  // Zero would freeze the clip and a negative speed would swap opening and closing.
  if (AnimationSpeed <= 0) AnimationSpeed = 0.1f;
  engine::ClipState& state = TargetAnim->State(DefaultStateName);
  state.Wrap = engine::WrapMode::ClampForever;
  state.Speed = _stateOpen ? AnimationSpeed : -AnimationSpeed;
  if (!TargetAnim->IsPlaying()) TargetAnim->Play();
}

void Region_AnimationHandler::Open() {
  _stateOpen = true;
  ClampAnim();
}

void Region_AnimationHandler::Close() {
  _stateOpen = false;
  ClampAnim();
}

void Region_AnimationHandler::ClampAnim() {
  if (!TargetAnim || !TargetAnim->Clip) return;
  engine::ClipState& state = TargetAnim->State(DefaultStateName);
  // A time that has run past an end is brought back to it, 3.0 to 1 and -2.0 to 0, so a reversed
  // clip moves at once instead of first working off the excess.
  state.SetNormalizedTime(engine::Clamp01(state.NormalizedTime()));
}

void Region_BridgeTrigger::OnTriggerEnter(engine::Collider& other) {
  // The count changes for train colliders only, as it comes last in the condition. Two vehicles
  // take it to 1, which opens, and to 2, which does nothing; leaving takes it to 1 and then to 0,
  // which closes.
  if (RegionAnimationHandler && IsTrainCollider(other) && ++_vehiclesInVicinity == 1) RegionAnimationHandler->Open();
}

void Region_BridgeTrigger::OnTriggerExit(engine::Collider& other) {
  if (RegionAnimationHandler && IsTrainCollider(other) && --_vehiclesInVicinity == 0) RegionAnimationHandler->Close();
}

void BillboardBehaviour::OnEnable() { engine::Camera::BeforeDraw().Add(engine::Bind<&BillboardBehaviour::Face>(this)); }

void BillboardBehaviour::OnDisable() {
  engine::Camera::BeforeDraw().Remove(engine::Bind<&BillboardBehaviour::Face>(this));
}

void BillboardBehaviour::Face(engine::Camera& camera) {
  GetTransform().SetRotation(
      engine::LookRotation(camera.GetTransform().Position() - GetTransform().Position(), {0, -1, 0}));
}
