#pragma once
#include <vector>

#include "engine/scene/Transform.h"

namespace engine {
class Collider;
}

/// Eases the camera onto the pose of another transform, and back.
class CameraCustomTransform {
 public:
  explicit CameraCustomTransform(const engine::Transform& camera) : _camera(camera) {}

  /// The other transform then gives only height and rotation.
  bool PanAllowed = false;

  void Enable(engine::Ref<engine::Transform> customTransform, bool panAllowed);
  void Disable();
  /// From the pose that is shown, whoever gave it.
  void EaseBack();
  bool IsEnabled() const { return static_cast<bool>(_customTransform); }
  bool IsActive() const { return _weight > 0; }
  void UpdateWeight();
  void ModifyPositionRotation(engine::Vector3& position, engine::Quaternion& rotation) const;

 private:
  static constexpr float _weightSpeed = 2;

  const engine::Transform& _camera;
  engine::Ref<engine::Transform> _customTransform;
  engine::Vector3 _storedPosition{0, 0, 0};
  engine::Quaternion _storedRotation{1, 0, 0, 0};
  float _weight = 0;
};

/// The camera as an orbit about the point on the ground that it looks at. Angles in degrees.
class CameraModel {
 public:
  CameraModel(engine::Transform& camera, const CameraCustomTransform& customTransform);

  engine::Vector3 PanPosition{0, 0, 0};
  engine::Vector3 PanPositionSpeed{0, 0, 0};
  float ZoomDistance = 0;
  float ZoomDistanceSpeed = 0;
  float ZoomVerticalAngle = 0;        ///< below the horizon
  float RotationHorizontalAngle = 0;  ///< from +z towards +x
  engine::Ref<engine::Collider> CameraCollider;
  /// Tried first.
  std::vector<engine::Ref<engine::Collider>> AdditionalColliders;
  /// Of the latest frame, before a custom transform had its say.
  engine::Vector3 LastPosition{0, 0, 0};
  engine::Quaternion LastRotation{1, 0, 0, 0};

  engine::Vector3 Forward() const;
  engine::Vector3 Position() const { return PanPosition - ZoomDistance * Forward(); }
  engine::Quaternion Rotation() const { return engine::FromEuler({ZoomVerticalAngle, RotationHorizontalAngle, 0}); }
  /// The ground below; at height 0 where no collider is.
  engine::Vector3 CalculatePositionOnCollider(engine::Vector3 position) const;

  /// Takes the orbit from the camera's pose.
  void InitTransformation();
  /// Gives the camera the orbit's pose.
  void LateUpdateModel();

 private:
  static constexpr float _raycastLength = 1000;

  engine::Transform& _camera;
  const CameraCustomTransform& _cameraCustomTransform;
};
