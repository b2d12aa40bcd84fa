#pragma once
#include <memory>

#include "engine/core/Maths.h"
#include "engine/core/Ref.h"

namespace engine {

class RectTransform;
class SceneObject;

/// The pose of a scene object relative to its parent. A RectTransform adds a rectangle.
class Transform : public Lived {
 public:
  virtual ~Transform() = default;

  /// The same kind with the same values, for a copy of its object.
  virtual std::unique_ptr<Transform> Copy() const { return CopyAs(*this); }

  SceneObject& Object() const { return *_object; }

  virtual Vector3 LocalPosition() const { return _position; }
  Quaternion LocalRotation() const { return _rotation; }
  Vector3 LocalScale() const { return _scale; }
  virtual void SetLocalPosition(Vector3 position);
  void SetLocalRotation(Quaternion rotation);
  void SetLocalScale(Vector3 scale);
  /// In degrees; see FromEuler.
  Vector3 LocalEulerAngles() const { return ToEuler(_rotation); }
  void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(FromEuler(degrees)); }

  Vector3 Position() const;
  Quaternion Rotation() const;
  /// The product of all scales above; exact as long as no parent is turned and unevenly scaled.
  Vector3 Scale() const;
  void SetPosition(Vector3 position);
  void SetRotation(Quaternion rotation);
  Vector3 EulerAngles() const { return ToEuler(Rotation()); }
  void SetEulerAngles(Vector3 degrees) { SetRotation(FromEuler(degrees)); }
  Vector3 Forward() const { return Rotation() * Vector3(0, 0, 1); }
  Vector3 Right() const { return Rotation() * Vector3(1, 0, 0); }
  Vector3 Up() const { return Rotation() * Vector3(0, 1, 0); }

  /// To the parent's space.
  Matrix4 LocalMatrix() const;
  Matrix4 LocalToWorld() const;
  /// Along an axis that is scaled to nothing every point lies at 0.
  Matrix4 WorldToLocal() const;
  Vector3 PointToWorld(Vector3 local) const { return Vector3(LocalToWorld() * Vector4(local, 1)); }
  Vector3 PointToLocal(Vector3 world) const { return Vector3(WorldToLocal() * Vector4(world, 1)); }

  /// Grows with every change of this pose or one above it; drawing and layout compare it.
  std::uint64_t Version() const;

  /// None when it has no rectangle.
  virtual RectTransform* AsRect() { return nullptr; }

 protected:
  friend class SceneObject;
  friend class SceneBuilder;

  /// Its own pose has changed.
  virtual void OnChanged() {}
  /// A child came, went, was switched on or off, or took another place among its siblings.
  virtual void OnChildrenChanged() {}
  /// Costs the same however much hangs below: the others notice when they are asked.
  void MarkChanged();
  Transform* Parent() const;
  template <class Kind>
  static std::unique_ptr<Transform> CopyAs(const Kind& source) {
    auto copy = std::make_unique<Kind>(source);
    copy->_object = nullptr;
    return copy;
  }

  SceneObject* _object = nullptr;
  Vector3 _position{0, 0, 0};
  Quaternion _rotation{1, 0, 0, 0};
  Vector3 _scale{1, 1, 1};

 private:
  /// Changes of all transforms are numbered in one row: the version is the latest number on the way up.
  std::uint64_t _changed = 0;
  mutable std::uint64_t _version = 0;
  mutable std::uint64_t _versionOf = 0;  ///< the latest change of all when the version was looked up
  mutable Matrix4 _localToWorld{1};
  mutable std::uint64_t _matrixOf = ~std::uint64_t{0};  ///< the version that the matrix belongs to
  mutable Matrix4 _worldToLocal{1};
  mutable std::uint64_t _inverseOf = ~std::uint64_t{0};
};

BOOST_DESCRIBE_STRUCT(Transform, (),
                      (LocalPosition, SetLocalPosition, LocalRotation, SetLocalRotation, LocalScale, SetLocalScale,
                       LocalEulerAngles, SetLocalEulerAngles, Position, SetPosition, Rotation, SetRotation, EulerAngles,
                       SetEulerAngles))

}  // namespace engine
