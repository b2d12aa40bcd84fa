/*
 * Answers questions about points in quadrangles and triangles; the triangle functions build on the
 * signed result of CheckLineSide.
 */
#include "utils/maths/GeometryUtils.h"

#include <algorithm>
#include <cmath>

namespace GeometryUtils {

using engine::Vector2;
using engine::Vector3;

Vector3 QuadLerp(Vector3 topLeft, Vector3 topRight, Vector3 bottomLeft, Vector3 bottomRight, float u, float v) {
  u = std::clamp(u, 0.0f, 1.0f);
  v = std::clamp(v, 0.0f, 1.0f);
  return glm::mix(glm::mix(bottomLeft, bottomRight, u), glm::mix(topLeft, topRight, u), v);
}

float CheckLineSide(Vector2 from, Vector2 to, Vector2 point) {
  // From (0, 0) to (0, 1), the point (1, 0) gives 1. The size is twice the area of the triangle
  // the three points form.
  return (to.y - from.y) * (point.x - from.x) + (from.x - to.x) * (point.y - from.y);
}

float CalculateTriangleArea(Vector2 a, Vector2 b, Vector2 c) { return std::abs(CheckLineSide(a, b, c)) / 2; }

bool IsInsideTriangle(Vector2 a, Vector2 b, Vector2 c, Vector2 point) {
  const float turn = CheckLineSide(a, b, c);
  if (turn == 0) return false;
  // Dividing by the triangle's own turn makes either order of corners work.
  const auto isWithin = [&](Vector2 from, Vector2 to) { return CheckLineSide(from, to, point) / turn >= 0; };
  return isWithin(a, b) && isWithin(b, c) && isWithin(c, a);
}

}  // namespace GeometryUtils
