#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "world/camera/CameraParameters.h"

/// Pins the camera to a target's pose, from where the player can drag it about inside a box. A pixel moves it one
/// unit of its parent, with the finger: under a parent that is turned round and shrunk, the ground follows the finger.
class LockedPanCameraBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Only its rectangle counts.
  CameraPanParameters PanParameters;

  void Awake() override { SetEnabled(static_cast<bool>(_target)); }
  void Update() override;
  /// None lets the camera go.
  void SetActive(engine::Ref<engine::Transform> target);

 private:
  void FollowDrag();

  engine::Ref<engine::Transform> _target;
  engine::Vector2 _mouseOrigin{0, 0};
  bool _isPanning = false;
  engine::Vector3 _transformOrigin{0, 0, 0};
  engine::Vector3 _place{0, 0, 0};  ///< where the drag has put it
  // It glides there from where it was.
  engine::Vector3 _startPosition{0, 0, 0};
  engine::Quaternion _startRotation{1, 0, 0, 0};
  float _wayLeft = 0;
  engine::Bounds _bounds;

  BOOST_DESCRIBE_CLASS(LockedPanCameraBehaviour, (), (PanParameters), (), ())
};
