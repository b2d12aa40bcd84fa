/*
 * Blends a transform from the pose it had at construction towards a goal. Apply reads the goal
 * again on every call and computes from the stored start, not from the last result, so calls do
 * not add up and progress may jump or run backwards.
 */
#include "graph/nodes/Approach.h"

#include "graph/utils/TransformExtensions.h"

namespace Ostrel {

using engine::Quaternion;
using engine::Vector2;
using engine::Vector3;

// With asRects, moved must be a RectTransform, and the start is its anchored position instead of
// its world position.
Approach::Approach(const engine::Ref<engine::Transform>& moved, const engine::Ref<engine::Transform>& goal,
                   bool asRects, EaseType ease)
    : _moved(moved),
      _goal(goal),
      _asRects(asRects),
      _ease(ease),
      _position(asRects ? moved->AsRect()->AnchoredPosition() : Vector2(moved->Position())),
      _rotation(moved->LocalRotation()),
      _scale(moved->LocalScale()) {}

void Approach::Apply(bool movesPosition, bool turns, bool scales, float progress) const {
  // Once the goal is gone, the moved transform stays where the last call left it.
  if (!_goal) return;
  if (movesPosition && _asRects) {
    engine::RectTransform& rect = *_moved->AsRect();
    const Vector2 over = TransformExtensions::FromToRectTransform(*_goal->AsRect(), rect);
    rect.SetAnchoredPosition(OstrelTween::EaseValue(_position, over, progress, _ease));
  } else if (movesPosition) {
    const Vector2 place = OstrelTween::EaseValue(_position, Vector2(_goal->Position()), progress, _ease);
    _moved->SetPosition(Vector3(place, 0));
  }
  const float part = engine::Clamp01(progress);
  if (turns) _moved->SetLocalRotation(Mix(_rotation, _goal->LocalRotation(), part));
  if (scales) _moved->SetLocalScale(_scale + (_goal->LocalScale() - _scale) * part);
}

Quaternion Approach::Mix(Quaternion from, Quaternion to, float t) {
  // q and -q are the same turn; a dot of -0.5 becomes 0.5, which picks the shorter arc.
  if (glm::dot(from, to) < 0) to = -to;
  const float part = engine::Clamp01(t);
  return glm::normalize(from * (1 - part) + to * part);
}

}  // namespace Ostrel
