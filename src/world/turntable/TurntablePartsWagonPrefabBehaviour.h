/*
 * Plays the drop animation of a wagon at a fixed speed, with no stage to hold, no reward and
 * nothing to await.
 */
#pragma once
#include "framework/application/VornethBehavior.h"
#include "world/animation/AnimationControllerBehaviour.h"

class PresentationContext;

/// A wagon of train parts, which only drops.
class TurntablePartsWagonPrefabBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<AnimationControllerBehaviour> DropAnimationController;

  void Play() {
    // The speed is set first so that the animation runs at it from its first frame.
    DropAnimationController->SetSpeedMultiplier(_dropAnimationSpeed);
    DropAnimationController->Play();
  }

 private:
  static constexpr float _dropAnimationSpeed = 1;

  BOOST_DESCRIBE_CLASS(TurntablePartsWagonPrefabBehaviour, (), (DropAnimationController, Play), (), ())
};
