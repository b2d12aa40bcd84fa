#pragma once
#include <array>

#include "engine/core/Maths.h"

namespace engine {

/// A box along the axes: its centre and half its size.
struct Bounds {
  Vector3 Center{0, 0, 0};
  Vector3 Extents{0, 0, 0};

  static Bounds FromMinMax(Vector3 min, Vector3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
  Vector3 Min() const { return Center - Extents; }
  Vector3 Max() const { return Center + Extents; }
  Vector3 Size() const { return Extents * 2.0f; }
  /// Grows it to hold the point.
  void Encapsulate(Vector3 point) { *this = FromMinMax(glm::min(Min(), point), glm::max(Max(), point)); }
  void Encapsulate(const Bounds& other) {
    Encapsulate(other.Min());
    Encapsulate(other.Max());
  }
  /// The faces count as inside.
  bool Contains(Vector3 point) const { return glm::all(glm::lessThanEqual(glm::abs(point - Center), Extents)); }
  Vector3 ClosestPoint(Vector3 point) const { return glm::clamp(point, Min(), Max()); }
  /// The box along the axes around this one after `matrix`.
  Bounds Transformed(const Matrix4& matrix) const;
  friend bool operator==(const Bounds&, const Bounds&) = default;
};
BOOST_DESCRIBE_STRUCT(Bounds, (), (Center, Extents))

/// Points with dot(Normal, point) + Distance = 0.
struct Plane {
  Vector3 Normal{0, 1, 0};
  float Distance = 0;

  Plane() = default;
  Plane(Vector3 normal, float distance) : Normal(normal), Distance(distance) {}
  static Plane Through(Vector3 point, Vector3 normal) { return {normal, -glm::dot(normal, point)}; }
  /// Positive on the side that the normal points to.
  float DistanceTo(Vector3 point) const { return glm::dot(Normal, point) + Distance; }
};

/// Left, right, bottom, top, near, far; their positive sides face inwards.
using Frustum = std::array<Plane, 6>;
/// Of a camera: its projection times its view matrix.
Frustum FrustumOf(const Matrix4& viewProjection);
/// False only when the box lies wholly outside one of the planes.
bool Meets(const Frustum& frustum, const Bounds& bounds);

}  // namespace engine
