#pragma once
#include <algorithm>
#include <optional>
#include <span>

#include "engine/core/Bounds.h"
#include "engine/frame/Screen.h"

namespace MathUtils {

inline engine::Vector3 ScreenCenter() {
  return {static_cast<float>(engine::Screen::Width()) / 2, static_cast<float>(engine::Screen::Height()) / 2, 0};
}

inline engine::Vector2 ScreenCenter2D() { return engine::Vector2(ScreenCenter()); }

/// The point after a turn about the line through the pivot, in the sense in which transforms turn.
engine::Vector3 RotatePointAround(engine::Vector3 point, engine::Vector3 pivot, engine::Vector3 axis, float degrees);

/// Where the selected interface object lies; the middle of the screen when nothing is selected.
engine::Vector3 TryGetSelectedObjectPosition();

/// Whether a point lies on the positive side of every plane, such as those of a camera. On a plane is not inside.
inline bool TestPlanesPoint(std::span<const engine::Plane> planes, engine::Vector3 point) {
  return std::ranges::all_of(planes, [&](const engine::Plane& plane) { return plane.DistanceTo(point) > 0; });
}

struct Intersection {
  engine::Vector2 Point;
  float OnFirst;   ///< steps of the first direction from the first origin
  float OnSecond;  ///< likewise for the second line
};

/// Where two lines meet, none when they are as good as parallel. The lines go on in both directions.
std::optional<Intersection> LineLineIntersection2D(engine::Vector2 firstOrigin, engine::Vector2 firstDirection,
                                                   engine::Vector2 secondOrigin, engine::Vector2 secondDirection);

/// The next step of a length on its way to another, which it reaches within half a second.
float GlideTo(float length, float wanted);

}  // namespace MathUtils
