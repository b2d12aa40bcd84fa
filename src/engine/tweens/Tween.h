#pragma once
#include <cmath>
#include <cstdint>
#include <functional>
#include <optional>

#include "engine/animation/AnimationCurve.h"
#include "engine/core/Maths.h"
#include "engine/core/Ref.h"
#include "engine/tweens/EaseFunctions.h"

namespace engine {

class TweenList;
class Transform;

/// Names a running tween; harmless after its end.
class TweenHandle {
 public:
  TweenHandle() = default;
  TweenHandle(TweenList& list, std::uint64_t id);
  bool IsRunning() const;
  /// Ends it where it stands, without its completion.
  void Kill();
  /// Not from within its own step.
  void SetStep(std::function<void(float progress)> step);

 private:
  Ref<TweenList> _list;
  std::uint64_t _id = 0;
};

/// A movement over time:
///
///   _fade = TweenAlpha(*Group, 0, 0.5f).SetDelay(1).OnComplete(Bind<&Panel::Close>(this)).Start();
///
/// It is bound to the scene object of its target, or to the target itself when that is something else, and ends with
/// it. It goes on while the object is inactive.
struct Tween {
  /// Gets the eased progress: 0 at the start, 1 at the end, and beyond both when the ease overshoots.
  using Steps = std::function<void(float progress)>;

  Tween(const Lived& target, float seconds, Steps step);

  Tween& SetDelay(float seconds);
  Tween& SetEase(EaseType ease);
  /// A curve from 0 to 1 in place of the ease; an empty one changes nothing.
  Tween& SetEase(AnimationCurve curve);
  Tween& OnComplete(std::function<void()> callback);
  /// Its first step comes with the next frame's tweens.
  TweenHandle Start();

  void StepTo(float progress) const { Step(EaseFunctions::Evaluate(progress, 1, Ease)); }

  // Kept small: all running tweens are walked in every frame.
  float Duration = 0;
  float Delay = 0;
  EaseType Ease = EaseType::QUAD_OUT;
  Ref<const Lived> Target;
  Steps Step;
  const void* BoundTo = nullptr;
  std::function<void()> Completed;
};

/// What a tween of this target is bound to.
const void* BindingOf(const Lived& target);
/// Whether a tween is bound to the object, waiting ones included.
bool HasTweens(const Lived& target);
/// Ends all of them where they stand, without their completion.
void KillTweens(const Lived& target);

/// Counts from one number to another; whole numbers are rounded.
template <class Number, std::invocable<Number> Write>
Tween TweenNumber(const Lived& owner, Number from, std::type_identity_t<Number> to, float seconds, Write write) {
  return Tween(owner, seconds, [from, to, write](float progress) mutable {
    const double value = static_cast<double>(from) + (static_cast<double>(to) - static_cast<double>(from)) * progress;
    write(static_cast<Number>(std::integral<Number> ? std::nearbyint(value) : value));
  });
}

/// From what `get` says at the first step.
template <class Value, class Get, class Set>
Tween TweenValue(const Lived& target, Value to, float seconds, Get get, Set set) {
  return Tween(target, seconds, [from = std::optional<Value>(), to, get, set](float progress) mutable {
    if (!from) from = get();
    set(*from + (to - *from) * progress);
  });
}

Tween TweenPosition(Transform& transform, Vector3 to, float seconds);
Tween TweenLocalPosition(Transform& transform, Vector3 to, float seconds);
Tween TweenScale(Transform& transform, Vector3 to, float seconds);
/// The shorter way round.
Tween TweenLocalRotation(Transform& transform, Quaternion to, float seconds);
/// Swings the scale out by `punch` and back, `vibrato` times a second; elasticity 0 to 1 is how far it swings beyond
/// the old scale.
Tween PunchScale(Transform& transform, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1);
/// Turns to and fro by up to `strength` degrees, `vibrato` times a second and fading out; `randomness` in degrees is
/// how far each turn strays from the way straight back.
Tween ShakeRotation(Transform& transform, float seconds, float strength, int vibrato = 10, float randomness = 90);

}  // namespace engine
