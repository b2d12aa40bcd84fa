#pragma once
#include <vector>

#include "engine/tweens/Tween.h"

namespace engine {

/// Tweens, waits and calls one after another:
///
///   _sequence = Sequence(*this)
///                   .Wait(delay)
///                   .Then(TweenPosition(*MainTransform, target, length))
///                   .Call(Bind<&ArticleAnimatorPanel::Close>(this))
///                   .Start();
class Sequence {
 public:
  explicit Sequence(const Lived& target) : _target(&target) {}

  /// With its own delay, ease and completion.
  Sequence& Then(Tween tween);
  Sequence& Wait(float seconds);
  Sequence& Call(std::function<void()> callback);
  /// Bends the time of the whole sequence.
  Sequence& SetEase(AnimationCurve curve);
  TweenHandle Start();

 private:
  Ref<const Lived> _target;
  AnimationCurve _curve;
  std::vector<Tween> _steps;  ///< each delayed by what comes before it
  float _length = 0;
};

}  // namespace engine
