/*
 * Declares a component that ties one object, its clip and its particles together.
 */
#pragma once
#include "engine/animation/AnimationClip.h"
#include "engine/world/ParticleSystem.h"

/// Plays one clip with its particles.
class SimpleAnimationHandler : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> AnimatedObject;
  engine::Ref<engine::AnimationClip> AnimationClip;
  // May be missing; the clip then plays alone.
  engine::Ref<engine::ParticleSystem> ParticleSystem;
  // When false, nothing plays until PlayAnimation is called.
  bool RestartOnEnable = false;

  void OnEnable() override;
  void PlayAnimation();
  void StopAnimation();

  BOOST_DESCRIBE_CLASS(SimpleAnimationHandler, (),
                       (AnimatedObject, AnimationClip, ParticleSystem, RestartOnEnable, PlayAnimation, StopAnimation),
                       (), ())
};
