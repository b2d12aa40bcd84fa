/*
 * Runs one clip forwards or backwards by the sign of its speed, so that a change of direction
 * midway goes on from the present pose. The frame update applies the direction that Open and Close
 * choose.
 */
#include "world/localmap/scenery/Region_AnimationHandler.h"

#include "world/localmap/scenery/RegionAnimationHandler.h"

void Region_AnimationHandler::InitMe() {
  if (!TargetAnim) TargetAnim = GetComponent<engine::ClipPlayer>();
  if (TargetAnim) TargetAnim->PlayAutomatically = false;
}

void Region_AnimationHandler::Handle_Animation() {
  if (!TargetAnim->Clip) return;
  // Zero would stand still, and a negative speed would swap opening and closing.
  if (AnimationSpeed <= 0) AnimationSpeed = 0.1f;
  engine::ClipState& state = TargetAnim->State(RegionAnimationHandler::kDefaultStateName);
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
  engine::ClipState& state = TargetAnim->State(RegionAnimationHandler::kDefaultStateName);
  // A clip held at its end may have reached 3; taken back to 1, it closes at once instead of first
  // running down from 3 to 1.
  state.SetNormalizedTime(engine::Clamp01(state.NormalizedTime()));
}
