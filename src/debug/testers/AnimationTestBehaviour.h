#pragma once
#include "engine/animation/Animator.h"

/// Space fires the trigger "Test_ON" of the animator beside it.
class AnimationTestBehaviour : public engine::Component {
 public:
  void Update() override;

  BOOST_DESCRIBE_CLASS(AnimationTestBehaviour, (), (), (), ())
};
