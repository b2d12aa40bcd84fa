/*
 * Tests colliders against rays and against each other. Raycast asks the surrounding ball first,
 * then takes the ray into the collider's own space, where RaycastLocal of the box or the mesh
 * looks for the hit, and brings the result back into the world. Meets compares turned boxes
 * whatever the shape is. Connect and Disconnect enter the collider in Colliders and take it out
 * again.
 */
#include "engine/world/Collider.h"

#include <algorithm>

#include "engine/world/Colliders.h"

namespace engine {
namespace {

/// A box as it lies in the world.
struct TurnedBox {
  Vector3 Center;
  Vector3 Extents;
  std::array<Vector3, 3> Edges;  ///< their directions

  explicit TurnedBox(const Collider& collider) {
    const Matrix4 toWorld = collider.GetTransform().LocalToWorld();
    const Bounds bounds = collider.LocalBounds();
    Center = toWorld * Vector4(bounds.Center, 1);
    Extents = bounds.Extents;
    // The matrix columns keep the object's scale, so Extents can stay local: a half size of 0.5
    // along a column of length 2 reaches 1.
    Edges = {toWorld[0], toWorld[1], toWorld[2]};
  }
  /// How far it reaches from its centre along an axis, times the axis' length.
  float Reach(Vector3 axis) const {
    float reach = 0;
    for (int i = 0; i < 3; ++i) reach += std::abs(glm::dot(Edges[i], axis)) * Extents[i];
    return reach;
  }
};

bool Separates(Vector3 axis, const TurnedBox& left, const TurnedBox& right) {
  // The axis may have any length, since both sides grow with it. Parallel edges give a zero axis,
  // where 0 > 0 fails and nothing is separated. Boxes that just touch count as meeting.
  return std::abs(glm::dot(right.Center - left.Center, axis)) > left.Reach(axis) + right.Reach(axis);
}

}  // namespace

Ball Collider::Room() const {
  const Bounds bounds = LocalBounds().Transformed(GetTransform().LocalToWorld());
  return {bounds.Center, glm::length(bounds.Extents)};
}

bool Collider::Meets(const Collider& other) const {
  const TurnedBox left(*this), right(other);
  // Two boxes are apart when one of their faces, or a pair of their edges, shows it.
  for (int i = 0; i < 3; ++i) {
    if (Separates(glm::cross(left.Edges[i], left.Edges[(i + 1) % 3]), left, right)) return false;
    if (Separates(glm::cross(right.Edges[i], right.Edges[(i + 1) % 3]), left, right)) return false;
    for (int j = 0; j < 3; ++j) {
      if (Separates(glm::cross(left.Edges[i], right.Edges[j]), left, right)) return false;
    }
  }
  return true;
}

std::optional<RaycastHit> Collider::Raycast(const Ray& ray, float maxDistance) {
  if (!Room().Meets(ray)) return {};
  const Matrix4 toLocal = GetTransform().WorldToLocal();
  // The direction is not brought back to length 1, so distances stay those of the world. At scale
  // 2 a wall 10 away is 5 local units off, but the direction has length 0.5, which again gives 10.
  const std::optional<LocalHit> hit =
      RaycastLocal({Vector3(toLocal * Vector4(ray.Origin, 1)), Vector3(toLocal * Vector4(ray.Direction, 0))});
  if (!hit || hit->Distance > maxDistance) return {};
  // Normals need the transposed inverse of the pose; turned like directions they would lean under
  // uneven scale.
  const Vector3 normal = glm::transpose(glm::mat3(toLocal)) * hit->Normal;
  return RaycastHit{this, hit->Distance, ray.At(hit->Distance), Normalize(normal)};
}

void Collider::Connect() { Colliders::Get().Add(*this); }
void Collider::Disconnect() { Colliders::Get().Remove(*this); }

std::optional<Collider::LocalHit> BoxCollider::RaycastLocal(const Ray& ray) const {
  const Bounds box = LocalBounds();
  // The ray is inside the box between its last entry and its first exit over the three axes. From
  // z = -3 along +z, a box of half size 0.5 around 0 gives in = 2.5, out = 3.5 and a normal
  // towards -z. Starting at 0 keeps out whatever lies behind the origin.
  float in = 0;
  float out = std::numeric_limits<float>::max();
  Vector3 normal(0);
  for (int i = 0; i < 3; ++i) {
    const float toMiddle = box.Center[i] - ray.Origin[i];
    // Parallel to these two faces there is nothing to divide by: the ray misses if it runs outside
    // them, else this axis sets no limit.
    if (ray.Direction[i] == 0) {
      if (std::abs(toMiddle) > box.Extents[i]) return {};
      continue;
    }
    const float half = box.Extents[i] / std::abs(ray.Direction[i]);
    const float middle = toMiddle / ray.Direction[i];
    if (middle - half > in) {
      in = middle - half;
      normal = Vector3(0);
      normal[i] = ray.Direction[i] > 0 ? -1.0f : 1.0f;
    }
    out = std::min(out, middle + half);
  }
  if (in > out || normal == Vector3(0)) return {};  // it misses, or starts inside
  return LocalHit{in, normal};
}

std::optional<Collider::LocalHit> MeshCollider::RaycastLocal(const Ray& ray) const {
  if (!Mesh) return {};
  std::optional<LocalHit> nearest;
  for (const SubMesh& part : Mesh->SubMeshes) {
    for (std::uint32_t i = 0; i + 2 < part.IndexCount; i += 3) {
      const auto corner = [&](std::uint32_t number) {
        return Mesh->Vertices[part.BaseVertex + Mesh->Indices[part.IndexStart + i + number]].Position;
      };
      const Vector3 origin = corner(0);
      const Vector3 first = corner(1) - origin;
      const Vector3 second = corner(2) - origin;
      // The place in the triangle as parts of both edges.
      const Vector3 across = glm::cross(ray.Direction, second);
      const float volume = glm::dot(first, across);
      // The ray runs parallel to the triangle, or the triangle has no area.
      if (volume == 0) continue;
      const Vector3 way = ray.Origin - origin;
      const Vector3 turned = glm::cross(way, first);
      const float u = glm::dot(way, across) / volume;
      const float v = glm::dot(ray.Direction, turned) / volume;
      const float distance = glm::dot(second, turned) / volume;
      if (u < 0 || v < 0 || u + v > 1 || distance < 0 || (nearest && distance >= nearest->Distance)) continue;
      const Vector3 normal = glm::cross(first, second);
      // Turned against the ray, so that both sides of a triangle give a normal that faces the
      // origin.
      nearest = LocalHit{distance, glm::dot(normal, ray.Direction) > 0 ? -normal : normal};
    }
  }
  return nearest;
}

}  // namespace engine
