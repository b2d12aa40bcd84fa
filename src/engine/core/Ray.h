#pragma once
#include "engine/core/Bounds.h"

namespace engine {

struct Ray {
  Vector3 Origin{0, 0, 0};
  Vector3 Direction{0, 0, 1};  ///< of length 1

  Vector3 At(float distance) const { return Origin + Direction * distance; }
};

/// Whether the ray meets the plane. The distance is 0 for a ray along the plane and below 0 for a plane behind it.
inline bool Meets(const Ray& ray, const Plane& plane, float& distance) {
  const float approach = glm::dot(ray.Direction, plane.Normal);
  distance = std::abs(approach) < 1e-6f ? 0 : -plane.DistanceTo(ray.Origin) / approach;
  return distance > 0;
}

}  // namespace engine
