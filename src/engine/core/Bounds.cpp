/*
 * Moves boxes and tests them against a camera's view using only centre and half size, never the
 * eight corners.
 */
#include "engine/core/Bounds.h"

namespace engine {

Bounds Bounds::Transformed(const Matrix4& matrix) const {
  const glm::mat3 turn(matrix);
  // Absolute values let all three half sizes add up: a unit cube turned 45 degrees about y grows
  // from 0.5 to about 0.71 along x and z.
  const glm::mat3 reach(glm::abs(turn[0]), glm::abs(turn[1]), glm::abs(turn[2]));
  return {Vector3(matrix * Vector4(Center, 1)), reach * Extents};
}

Frustum FrustumOf(const Matrix4& viewProjection) {
  // glm stores columns, and the planes are sums of rows.
  const Matrix4 rows = glm::transpose(viewProjection);
  const std::array<Vector4, 6> sides{rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1],
                                     rows[3] - rows[1], rows[3] + rows[2], rows[3] - rows[2]};
  Frustum frustum;
  for (std::size_t i = 0; i < sides.size(); ++i) {
    const float length = glm::length(Vector3(sides[i]));
    frustum[i] = {Vector3(sides[i]) / length, sides[i].w / length};
  }
  return frustum;
}

bool Meets(const Frustum& frustum, const Bounds& bounds) {
  for (const Plane& plane : frustum) {
    if (plane.DistanceTo(bounds.Center) + glm::dot(glm::abs(plane.Normal), bounds.Extents) < 0) return false;
  }
  return true;
}

}  // namespace engine
