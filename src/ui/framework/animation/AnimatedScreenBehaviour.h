/*
 * Declares a component that cycles through lists of sprites on one image, with a delay of its own
 * for each list.
 */
#pragma once
#include <vector>

#include "engine/ui/Image.h"

/// Shows its sequences of pictures one after another, for ever.
class AnimatedScreenBehaviour : public engine::Component {
 public:
  struct SpriteSequence {
    std::vector<engine::Ref<engine::Sprite>> Sprites;
    float DelayBetweenFrames = 0;

    BOOST_DESCRIBE_CLASS(SpriteSequence, (), (Sprites, DelayBetweenFrames), (), ())
  };

  engine::Ref<engine::Image> Target;
  std::vector<SpriteSequence> Sequences;

  void Update() override;

 private:
  std::size_t _currentSequence = 0;
  std::size_t _currentSprite = 0;
  // What is left until the next step. It starts at 0, so the first Update with any sequences
  // already takes a step.
  float _waitTime = 0;

  BOOST_DESCRIBE_CLASS(AnimatedScreenBehaviour, (), (Target, Sequences), (), ())
};
