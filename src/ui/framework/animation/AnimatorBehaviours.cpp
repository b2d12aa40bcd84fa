/*
 * Holds three small helpers around animators and transforms: a callback at the end of an animator
 * state, a random starting point for a state, and a steady rotation. The callback works through a
 * component that PlayAnimationState adds to the animator's object and that polls the state each
 * Update.
 */
#include "ui/framework/animation/AnimatorBehaviours.h"

#include "engine/core/Random.h"

void AnimatorExtensions::PlayAnimationState(engine::Animator& animator, const std::string& stateName,
                                            engine::Delegate<> onCompleted) {
  animator.Play(stateName);
  animator.Object().AddComponent<AnimatorEventDispatcher>().Init(animator, stateName, std::move(onCompleted));
}

void AnimatorEventDispatcher::Init(engine::Animator& animator, std::string stateName, engine::Delegate<> onCompleted) {
  Animator = &animator;
  StateName = std::move(stateName);
  OnCompleted = std::move(onCompleted);
}

void AnimatorEventDispatcher::Update() {
  // Waits only while the animator exists, is in the named state and is below 1: at 0.6 it waits,
  // at 1 or in another state it goes on.
  if (Animator && Animator->IsInState(StateName) && Animator->NormalizedTime() < 1) return;
  engine::Destroy(*this);
  std::exchange(OnCompleted, nullptr)();
}

void SetRandomAnimationDelayBehaviour::OnEnable() {
  Animator->PlayFrom(TargetState, engine::Random::Range(0.0f, 1.0f));
}

void SimpleRotator::Update() {
  engine::Transform& target = Target ? *Target : GetTransform();
  // Eulers is a turn per second: 90 with a frame of 0.02 seconds gives 1.8. Normalizing keeps
  // rounding errors from building up in the rotation over many frames.
  target.SetLocalRotation(
      glm::normalize(target.LocalRotation() * engine::FromEuler(Eulers * engine::Time::FrameTime())));
}
