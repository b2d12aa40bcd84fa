#pragma once
#include <string>

#include "engine/animation/Animator.h"

/// Keeps objects with the same animation out of step.
class SetRandomAnimationDelayBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Animator> Animator;
  std::string TargetState;

  void OnEnable() override;

  BOOST_DESCRIBE_CLASS(SetRandomAnimationDelayBehaviour, (), (Animator, TargetState), (), ())
};
