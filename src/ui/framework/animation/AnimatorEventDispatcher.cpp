/*
 * Starts an animator state and reports its end through a component added for that one call. The
 * component polls in Update and removes itself when it is done.
 */
#include "ui/framework/animation/AnimatorEventDispatcher.h"

void AnimatorExtensions::PlayAnimationState(engine::Animator& animator, const std::string& stateName,
                                            engine::Delegate<> onCompleted) {
  animator.Play(stateName);
  // Each call adds a dispatcher of its own, so a second call does not replace the callback of the
  // first.
  animator.Object().AddComponent<AnimatorEventDispatcher>().Init(animator, stateName, std::move(onCompleted));
}

void AnimatorEventDispatcher::Init(engine::Animator& animator, std::string stateName, engine::Delegate<> onCompleted) {
  Animator = &animator;
  StateName = std::move(stateName);
  OnCompleted = std::move(onCompleted);
}

void AnimatorEventDispatcher::Update() {
  if (Animator && Animator->IsInState(StateName) && Animator->NormalizedTime() < 1) return;
  engine::Destroy(*this);
  // The member is emptied before the callback runs, so it cannot be called from here a second
  // time.
  std::exchange(OnCompleted, nullptr)();
}
