#pragma once
#include "engine/ui/RectTransform.h"
#include "graph/tween/OstrelTween.h"

namespace Ostrel {

/// The way of one transform to another, which may move meanwhile. Two rectangles meet on the screen.
struct Approach {
  Approach(const engine::Ref<engine::Transform>& moved, const engine::Ref<engine::Transform>& goal, bool asRects,
           EaseType ease);

  /// Turning and scaling are not eased.
  void Apply(bool movesPosition, bool turns, bool scales, float progress) const;

  /// The shorter way round; t outside 0 to 1 is clamped.
  static engine::Quaternion Mix(engine::Quaternion from, engine::Quaternion to, float t);

 private:
  engine::Ref<engine::Transform> _moved;
  engine::Ref<engine::Transform> _goal;
  bool _asRects;
  EaseType _ease;
  engine::Vector2 _position;
  engine::Quaternion _rotation;
  engine::Vector3 _scale;
};

}  // namespace Ostrel
