/*
 * Starts tweens that move, turn or colour a target from the value it has at the call. The
 * transform movements share Run, which takes the getter and setter to use; colours follow the same
 * pattern by themselves. The target must exist at the call, but may go away later.
 */
#include "graph/tween/OstrelTweenExtensions.h"

#include "engine/ui/Graphic.h"

namespace Ostrel {
namespace {

using engine::Color;
using engine::Transform;
using engine::Vector3;
using Target = OstrelTweenExtensions::Target;

OstrelTween::Pointer Run(const Target& target, Vector3 to, float time, bool speed, Vector3 (Transform::*get)() const,
                         void (Transform::*set)(Vector3)) {
  const Vector3 initial = (*target.*get)();
  const OstrelTween::Pointer tween = OstrelTween::To(target, initial, to, time);
  // `own` is a plain pointer because the tween holds this callback: a shared one would keep the
  // tween alive for good.
  tween->SetUseSpeed(speed).OnInternalUpdate([target, initial, set, own = tween.get()](Vector3 value) {
    // Asked at every step, since a caller can set relative only on the returned tween. From 1 to 2
    // the value then runs from 0 to 2 and the target ends at 3.
    if (target) (*target.*set)(own->relative() ? initial + value : value);
  });
  // A time of 0 ends the tween in here, so an OnComplete set on the returned tween comes too late.
  tween->Start();
  return tween;
}

}  // namespace

OstrelTween::Pointer OstrelTweenExtensions::OstrelMove(const Target& target, Vector3 position, float time, bool speed) {
  return Run(target, position, time, speed, &Transform::Position, &Transform::SetPosition);
}

OstrelTween::Pointer OstrelTweenExtensions::OstrelLocalMove(const Target& target, Vector3 position, float time,
                                                            bool speed) {
  return Run(target, position, time, speed, &Transform::LocalPosition, &Transform::SetLocalPosition);
}

OstrelTween::Pointer OstrelTweenExtensions::OstrelRotate(const Target& target, Vector3 degrees, float time,
                                                         bool speed) {
  // The angles are blended as plain numbers, not along the shorter way: from 350 to 10 the middle
  // is 180.
  return Run(target, degrees, time, speed, &Transform::EulerAngles, &Transform::SetEulerAngles);
}

OstrelTween::Pointer OstrelTweenExtensions::OstrelLocalRotate(const Target& target, Vector3 degrees, float time,
                                                              bool speed) {
  return Run(target, degrees, time, speed, &Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles);
}

OstrelTween::Pointer OstrelTweenExtensions::OstrelColor(const engine::Ref<engine::Graphic>& target, Color color,
                                                        float time) {
  const Color initial = target->Color;
  const OstrelTween::Pointer tween = OstrelTween::To(target, initial, color, time);
  tween->OnInternalUpdate([target, initial, own = tween.get()](Color value) {
    if (!target) return;
    if (own->relative()) value = {initial.R + value.R, initial.G + value.G, initial.B + value.B, initial.A + value.A};
    target->Color = value;
  });
  tween->Start();
  return tween;
}

}  // namespace Ostrel
