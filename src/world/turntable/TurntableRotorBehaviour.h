#pragma once
#include "engine/core/Bounds.h"
#include "engine/world/Camera.h"
#include "framework/application/VornethBehavior.h"

class InputGestures;
class PanGesture;
class PresentationContext;

/// The disc of the turntable. Fingers spin it, and it runs out by itself. Angles are in degrees.
class TurntableRotorBehaviour : public VornethBehavior<PresentationContext> {
 public:
  float MaxRotationSpeed = 50;
  float RotationPingSpeed = 5;
  float RotationDecayTime = 2;  ///< seconds from the highest speed to a halt
  engine::Ref<engine::Camera> TurntableCamera;

  void Start() override;
  void Update() override;

  float RotationSpeed() const { return _rotationSpeed; }
  bool IsInputAllowed() const;
  void EnableInput() { _inputEnabled = true; }
  void DisableInput() { _inputEnabled = false; }

  /// Turns back to where it started.
  void SetDefaultRotation();
  void PingRotation();
  void SetVisibility(bool visible);

  /// Zero where the screen does not show the disc's plane.
  engine::Vector3 RotorPlaneIntersectionPoint(engine::Vector2 screenPosition) const;

 private:
  static constexpr float _rotationAngleThreshold = 0.01f;
  static constexpr float _rotateToDefaultSpeed = 4;

  void SetupInputGestures(InputGestures& gestures);
  void OnPan(PanGesture& pan);
  void RotateTowardDefault(float seconds);
  void Spin(float seconds);

  float _rotationSpeed = 0;
  float _rotationDelta = 0;  ///< asked for by the fingers, and not yet turned
  engine::Plane _rotorPlane;
  bool _rotateTowardDefault = false;
  engine::Quaternion _defaultRotation{1, 0, 0, 0};
  bool _isVisible = true;
  bool _inputEnabled = true;

  BOOST_DESCRIBE_CLASS(TurntableRotorBehaviour, (),
                       (MaxRotationSpeed, RotationPingSpeed, RotationDecayTime, TurntableCamera), (), ())
};
