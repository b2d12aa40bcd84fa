#pragma once
#include "engine/ui/RectTransform.h"

/// Says which children of a layout lie in a viewport, as the viewport stood when the tester was made.
class RectVisibilityTester {
 public:
  /// The tolerance widens the viewport on every side, in the layout's units.
  RectVisibilityTester(const engine::RectTransform& viewport, const engine::Transform& layout, float tolerance) {
    const std::array<engine::Vector3, 4> corners = viewport.WorldCorners();
    _min = engine::Vector2(layout.PointToLocal(corners[0])) - tolerance;
    _max = engine::Vector2(layout.PointToLocal(corners[2])) + tolerance;
  }

  /// The viewport's left and lower edges count as inside, the other two do not.
  bool IsRectVisible(const engine::RectTransform& element) const {
    const engine::Rect rect = element.LocalRect();
    const engine::Vector3 place = element.LocalPosition();
    return place.x + rect.XMax() >= _min.x && place.x + rect.X < _max.x && place.y + rect.YMax() >= _min.y &&
           place.y + rect.Y < _max.y;
  }

 private:
  engine::Vector2 _min;
  engine::Vector2 _max;
};
