/*
 * Starts and stops a clip together with optional particles, on request or when enabled.
 */
#include "world/animation/SimpleAnimationHandler.h"

#include "ui/framework/animation/SimpleAnimation.h"

void SimpleAnimationHandler::OnEnable() {
  if (!RestartOnEnable) return;
  // Ends an earlier run first, so that enabling starts afresh.
  StopAnimation();
  PlayAnimation();
}

void SimpleAnimationHandler::PlayAnimation() {
  // The empty delegate means that nothing is called at the end.
  SimpleAnimationExtensions::Animate(AnimatedObject, AnimationClip, {});
  if (!ParticleSystem) return;
  ParticleSystem->Clear();
  ParticleSystem->Play();
}

void SimpleAnimationHandler::StopAnimation() {
  SimpleAnimationExtensions::OverwriteDefaultAnimationValues(AnimatedObject, AnimationClip);
  // AnimatedObject must be set here.
  SimpleAnimationExtensions::CancelAnimation(*AnimatedObject);
  if (ParticleSystem) ParticleSystem->Stop();
}
