#pragma once
#include "engine/animation/Animator.h"

/// Q plays the first entry's state, W the second's; E stops both.
class TestPlayer : public engine::Component {
 public:
  struct AnimatorStateChunk {
    engine::Ref<engine::Animator> AnimController;
    std::string AnimStateName;

    BOOST_DESCRIBE_CLASS(AnimatorStateChunk, (), (AnimController, AnimStateName), (), ())
  };

  std::vector<AnimatorStateChunk> Animators;

  void Update() override;

  BOOST_DESCRIBE_CLASS(TestPlayer, (), (Animators), (), ())
};
