/*
 * Helps with turning points, gliding lengths and crossing lines. GlideTo and
 * TryGetSelectedObjectPosition read the state of the current frame; the rest depends on the
 * arguments alone.
 */
#include "utils/maths/MathUtils.h"

#include <cmath>

#include "engine/frame/Time.h"
#include "engine/ui/EventSystem.h"

engine::Vector3 MathUtils::RotatePointAround(engine::Vector3 point, engine::Vector3 pivot, engine::Vector3 axis,
                                             float degrees) {
  // An axis of length zero cannot be normalized and would turn the result into NaN.
  if (axis == engine::Vector3(0)) return point;
  return pivot + glm::angleAxis(glm::radians(degrees), glm::normalize(axis)) * (point - pivot);
}

engine::Vector3 MathUtils::TryGetSelectedObjectPosition() {
  const engine::Ref<engine::EventSystem> events = engine::EventSystem::Current();
  return events && events->Selected() ? events->Selected()->GetTransform().Position() : ScreenCenter();
}

float MathUtils::GlideTo(float length, float wanted) {
  constexpr float Quickness = 12;
  const float way = wanted - length;
  // Steps shrink with the way left, so the last unit is jumped to let the glide end.
  if (std::abs(way) < 1) return wanted;
  // At 0.02 s a frame, a way of 100 shrinks by 24. Unscaled time keeps it going while the game is
  // slowed or paused.
  return length + way * std::min(Quickness * engine::Time::UnscaledFrameTime(), 1.0f);
}

std::optional<MathUtils::Intersection> MathUtils::LineLineIntersection2D(engine::Vector2 firstOrigin,
                                                                         engine::Vector2 firstDirection,
                                                                         engine::Vector2 secondOrigin,
                                                                         engine::Vector2 secondDirection) {
  constexpr float Parallel = 0.0001f;
  const auto cross = [](engine::Vector2 left, engine::Vector2 right) { return left.x * right.y - left.y * right.x; };
  const float angle = cross(secondDirection, firstDirection);
  // Also keeps the divisions below away from zero.
  if (std::abs(angle) < Parallel) return std::nullopt;
  const engine::Vector2 between = secondOrigin - firstOrigin;
  // Crossing with the second direction cancels the unknown step along it. For (0, 0) towards (1,
  // 0) and (2, -1) towards (0, 1), this is -2 / -1 = 2 and onSecond is 1, so they meet at (2, 0).
  const float onFirst = cross(secondDirection, between) / angle;
  const float onSecond = cross(firstDirection, between) / angle;
  return Intersection{firstOrigin + onFirst * firstDirection, onFirst, onSecond};
}
