/*
 * Builds tweens and hands them to the engine's list, which answers with a handle made of the list
 * and an id. The setters change the tween in place and return it for chaining. The ready-made
 * tweens hold their transform by plain reference and rely on the list, which checks the target
 * before it steps. Punches and shakes work out their offsets beforehand and share a remembered
 * home for each transform, so that overlapping or broken-off swings don't shift it.
 */
#include "engine/tweens/Tween.h"

#include <memory>

#include "engine/core/ObjectCache.h"
#include "engine/core/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TweenList.h"

namespace engine {

TweenHandle::TweenHandle(TweenList& list, std::uint64_t id) : _list(&list), _id(id) {}
bool TweenHandle::IsRunning() const { return _list && _list->IsRunning(_id); }
void TweenHandle::Kill() {
  if (_list) _list->Kill(_id);
}

// The old function is destroyed by the assignment, which is why a step must not replace itself
// while it runs. A curve given to SetEase lives inside the old step and goes with it.
void TweenHandle::SetStep(std::function<void(float progress)> step) {
  if (_list) _list->SetStep(_id, std::move(step));
}

// Components and the transform of one scene object share a key, so killing the tweens of one ends
// those of the others too. For the rest, the cast to void gives the address of the complete
// object, the same through whichever base it is seen.
const void* BindingOf(const Lived& target) {
  if (const auto* component = dynamic_cast<const Component*>(&target)) return &component->Object();
  if (const auto* transform = dynamic_cast<const Transform*>(&target)) return &transform->Object();
  return dynamic_cast<const void*>(&target);
}

Tween::Tween(const Lived& target, float seconds, Steps step)
    : Duration(seconds), Target(&target), Step(std::move(step)), BoundTo(BindingOf(target)) {}

Tween& Tween::SetDelay(float seconds) {
  Delay = seconds;
  return *this;
}

Tween& Tween::SetEase(EaseType ease) {
  Ease = ease;
  return *this;
}

Tween& Tween::SetEase(AnimationCurve curve) {
  if (curve.IsEmpty()) return *this;
  // Otherwise the curve would get progress that is already eased. A later call with an EaseType
  // bends the time before it enters the curve, and a second curve is evaluated before the first.
  Ease = EaseType::LINEAR;
  Step = [curve = std::move(curve), step = std::move(Step)](float progress) { step(curve.Evaluate(progress)); };
  return *this;
}

Tween& Tween::OnComplete(std::function<void()> callback) {
  Completed = std::move(callback);
  return *this;
}

TweenHandle Tween::Start() { return Tweens().Start(std::move(*this)); }

// The start is read at the first step, after the delay, so what moves the transform before then
// counts. An overshooting ease goes past the goal: from 0 to 10, progress 1.1 sets 11.
Tween TweenPosition(Transform& transform, Vector3 to, float seconds) {
  return TweenValue(
      transform, to, seconds, [&transform] { return transform.Position(); },
      [&transform](Vector3 position) { transform.SetPosition(position); });
}

Tween TweenLocalPosition(Transform& transform, Vector3 to, float seconds) {
  return TweenValue(
      transform, to, seconds, [&transform] { return transform.LocalPosition(); },
      [&transform](Vector3 position) { transform.SetLocalPosition(position); });
}

Tween TweenScale(Transform& transform, Vector3 to, float seconds) {
  return TweenValue(
      transform, to, seconds, [&transform] { return transform.LocalScale(); },
      [&transform](Vector3 scale) { transform.SetLocalScale(scale); });
}

Tween TweenLocalRotation(Transform& transform, Quaternion to, float seconds) {
  // Keeps its start in the lambda as TweenValue does, but turns by slerp, since blending the four
  // numbers in a straight line would not keep a rotation at unit length.
  return Tween(transform, seconds, [from = std::optional<Quaternion>(), to, &transform](float progress) mutable {
    if (!from) from = transform.LocalRotation();
    transform.SetLocalRotation(glm::slerp(*from, to, progress));
  });
}

namespace {

/// Where a swinging value is: it goes from one offset to the next and ends where it began.
Vector3 SwingAt(const std::vector<Vector3>& offsets, float progress) {
  // Three offsets make four legs: progress 0.375 gives place 1.5, halfway from the first offset to
  // the second. The clamp keeps a negative place from being cast to an unsigned number.
  const float place = Clamp01(progress) * static_cast<float>(offsets.size() + 1);
  const auto passed = static_cast<std::size_t>(place);
  // Zero before the first and after the last offset, so at progress 1 both ends of the blend are
  // zero and the value is exactly home.
  const auto offset = [&](std::size_t i) { return i == 0 || i > offsets.size() ? Vector3(0) : offsets[i - 1]; };
  return glm::mix(offset(passed), offset(passed + 1), place - static_cast<float>(passed));
}

/// Where a swinging transform belongs, and where its latest swing has left it.
template <class Value>
struct Swing {
  Value Home;
  Value Left;
};

/// Outlives the tween: one that ended on its way has left the transform beside its home.
template <class Value>
std::shared_ptr<Swing<Value>> SwingOf(const Transform& transform, const Value& present) {
  // One cache for each value type, so scale and rotation have separate homes. A second punch
  // during the first finds the same entry and keeps the true home instead of taking the swung
  // scale for it.
  static ObjectCache<std::shared_ptr<Swing<Value>>> swings;
  std::shared_ptr<Swing<Value>>& swing = swings.Find(transform);
  if (swing == nullptr) swing = std::make_shared<Swing<Value>>(Swing<Value>{present, present});
  return swing;
}

/// Gives the next value of a swing. Whatever else has moved the transform meanwhile has moved its home.
template <class Value>
Value Swung(Swing<Value>& swing, const Value& present, const auto& fromHome) {
  // With home 1 and 1.2 left behind, finding 1.2 keeps home at 1, while finding 2 makes 2 the new
  // home. The comparison is exact, so the setter must be given just what is stored in Left.
  if (present != swing.Left) swing.Home = present;
  return swing.Left = fromHome(swing.Home);
}

/// Offsets on the way: one for each turn but the last, which leads back.
std::size_t Turns(float seconds, int vibrato) {
  // Half a second at 10 a second gives 5 turns and so 4 offsets. At least one remains for very
  // short times, so there is always a way out and back.
  return static_cast<std::size_t>(std::max(1, static_cast<int>(seconds * static_cast<float>(vibrato)) - 1));
}

}  // namespace

Tween PunchScale(Transform& transform, Vector3 punch, float seconds, int vibrato, float elasticity) {
  std::vector<Vector3> offsets(Turns(seconds, vibrato));
  for (std::size_t i = 0; i < offsets.size(); ++i) {
    const float fading = 1 - static_cast<float>(i) / static_cast<float>(offsets.size());
    // Four offsets with elasticity 0.5 are 1, -0.375, 0.5 and -0.125 times the punch; with
    // elasticity 0 every second one is home itself.
    offsets[i] = punch * (i % 2 == 0 ? fading : -fading * elasticity);
  }
  // The home is looked up when the tween is made, not when it starts. Linear time makes all legs
  // equally long, as the fading is already in the offsets.
  return Tween(transform, seconds,
               [&transform, offsets, swing = SwingOf(transform, transform.LocalScale())](float progress) {
                 transform.SetLocalScale(Swung(*swing, transform.LocalScale(),
                                               [&](const Vector3& home) { return home + SwingAt(offsets, progress); }));
               })
      .SetEase(EaseType::LINEAR);
}

Tween ShakeRotation(Transform& transform, float seconds, float strength, int vibrato, float randomness) {
  std::vector<Vector3> offsets(Turns(seconds, vibrato));
  for (std::size_t i = 0; i < offsets.size(); ++i) {
    const float fading = 1 - static_cast<float>(i) / static_cast<float>(offsets.size());
    const float stray = glm::radians(Random::Range(-randomness, randomness));
    const float towards = glm::radians(Random::Range(0.0f, 360.0f));
    // A vector of length 1, tilted from the z axis by `stray` in the direction `towards`. With
    // randomness 0 it is (0, 0, 1), a turn about z alone.
    const Vector3 turn(std::sin(stray) * std::cos(towards), std::sin(stray) * std::sin(towards), std::cos(stray));
    offsets[i] = turn * strength * (i % 2 == 0 ? fading : -fading);
  }
  return Tween(transform, seconds,
               [&transform, offsets, swing = SwingOf(transform, transform.LocalRotation())](float progress) {
                 // The offset stands on the right of the product, so it turns about the
                 // transform's own axes at home.
                 transform.SetLocalRotation(Swung(*swing, transform.LocalRotation(), [&](const Quaternion& home) {
                   return home * FromEuler(SwingAt(offsets, progress));
                 }));
               })
      .SetEase(EaseType::LINEAR);
}

bool HasTweens(const Lived& target) { return Tweens().HasTweens(target); }
void KillTweens(const Lived& target) { Tweens().KillTweens(target); }

}  // namespace engine
