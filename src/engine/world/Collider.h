#pragma once
#include <array>
#include <cstdint>
#include <limits>
#include <optional>
#include <vector>

#include "engine/core/Bounds.h"
#include "engine/core/Ray.h"
#include "engine/graphics/Mesh.h"
#include "engine/scene/Component.h"

namespace engine {

class Collider;

struct RaycastHit {
  Ref<engine::Collider> Collider;
  float Distance = 0;
  Vector3 Point{0, 0, 0};
  Vector3 Normal{0, 0, 0};
};

/// Room around something, for a quick look whether others can be there at all.
struct Ball {
  Vector3 Center{0, 0, 0};
  float Radius = 0;

  bool Meets(const Ball& other) const { return glm::distance(Center, other.Center) <= Radius + other.Radius; }
  bool Meets(const Ray& ray) const { return glm::length(glm::cross(Center - ray.Origin, ray.Direction)) <= Radius; }
};

/// Hears of colliders that enter the trigger on its object. Every enter is followed by one exit: also when either of
/// the two is switched off or ends meanwhile.
class ITriggerHandler {
 public:
  virtual ~ITriggerHandler() = default;
  virtual void OnTriggerEnter(Collider& other) = 0;
  virtual void OnTriggerExit(Collider& other) = 0;
};

/// A shape that rays and triggers find. It moves with its object.
class Collider : public Component {
 public:
  bool IsTrigger = false;

  /// Its box before its object's pose.
  virtual Bounds LocalBounds() const = 0;
  Ball Room() const;
  /// Against this one alone. The direction has length 1.
  std::optional<RaycastHit> Raycast(const Ray& ray, float maxDistance = std::numeric_limits<float>::max());
  /// Whether their boxes meet, turned as they are.
  bool Meets(const Collider& other) const;

  void Connect() override;
  void Disconnect() override;

 protected:
  struct LocalHit {
    float Distance;  ///< in lengths of the ray's direction
    Vector3 Normal;
  };
  /// In its own space, where the direction may have any length.
  virtual std::optional<LocalHit> RaycastLocal(const Ray& ray) const = 0;

  BOOST_DESCRIBE_CLASS(Collider, (), (IsTrigger), (), ())
};

class BoxCollider : public Collider {
 public:
  Vector3 Center{0, 0, 0};
  Vector3 Size{1, 1, 1};

  Bounds LocalBounds() const override { return {Center, Size / 2.0f}; }

 protected:
  std::optional<LocalHit> RaycastLocal(const Ray& ray) const override;
  BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (Center, Size), (), ())
};

/// Rays hit its triangles, from either side; triggers see its box.
class MeshCollider : public Collider {
 public:
  Ref<engine::Mesh> Mesh;

  Bounds LocalBounds() const override { return Mesh ? Mesh->GetBounds() : Bounds(); }

 protected:
  std::optional<LocalHit> RaycastLocal(const Ray& ray) const override;
  BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (Mesh), (), ())
};

}  // namespace engine
