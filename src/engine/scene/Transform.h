#pragma once
#include <memory>

#include "engine/core/Maths.h"
#include "engine/core/Ref.h"

namespace engine {

class SceneObject;

/// The pose of a scene object relative to its parent. A RectTransform adds a rectangle.
class Transform : public Lived {
 public:
  virtual ~Transform() = default;

  /// The same kind with the same values, for a copy of its object.
  virtual std::unique_ptr<Transform> Copy() const { return CopyAs(*this); }

  SceneObject& Object() const { return *_object; }

  Vector3 LocalPosition() const { return _position; }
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

  Matrix4 LocalToWorld() const;
  Matrix4 WorldToLocal() const { return glm::inverse(LocalToWorld()); }
  Vector3 PointToWorld(Vector3 local) const { return Vector3(LocalToWorld() * Vector4(local, 1)); }
  Vector3 PointToLocal(Vector3 world) const { return Vector3(WorldToLocal() * Vector4(world, 1)); }

  /// Counts up with every change of this pose or one above it; drawing and layout compare it.
  std::uint32_t Version() const { return _version; }

 protected:
  friend class SceneObject;

  /// The pose, or the parent's, has changed.
  virtual void OnChanged() {}
  void MarkChanged();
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
  std::uint32_t _version = 0;
  mutable Matrix4 _localToWorld{1};
  mutable bool _matrixIsOld = true;
};

}  // namespace engine
