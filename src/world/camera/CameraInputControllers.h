#pragma once
#include "engine/core/Shared.h"
#include "world/camera/CameraController.h"

class PanGesture;
class RotateGesture;
class ZoomGesture;

/// Keeps the ground under the finger, and passes its speed on when it lifts.
class CameraControllerPan : public CameraController {
 public:
  using Parameters = CameraPanParameters;
  explicit CameraControllerPan(const CameraRig& rig);

  bool IsInputGestureActive() const;
  void LateUpdateController() override;

 private:
  void OnRecognized(PanGesture& gesture);
  void OnDragging(PanGesture& gesture);

  engine::Vector3 _beginPosition{0, 0, 0};
  engine::Vector3 _currentPosition{0, 0, 0};
  engine::Vector3 _currentSpeed{0, 0, 0};
  Shared<PanGesture> _panGesture;
};

/// Notes how two fingers turn. The camera itself keeps its direction.
class CameraControllerRotation : public CameraController {
 public:
  using Parameters = CameraRotationParameters;
  CameraControllerRotation(const CameraRig& rig, Parameters& parameters);

  void LateUpdateController() override {}

 private:
  void OnDragging(RotateGesture& gesture);

  const Parameters& _parameters;
  float _rotationDeltaAngle = 0;
  engine::Vector3 _rotationCenter{0, 0, 0};
};

/// Zooms by a pinch or by the mouse wheel.
class CameraControllerZoom : public CameraController {
 public:
  using Parameters = CameraZoomParameters;
  CameraControllerZoom(const CameraRig& rig, Parameters& parameters);

  void ZoomToLimit(bool zoomIn);
  /// How far the wheel was turned over the world; a list takes it for itself.
  static float WheelSteps();
  void LateUpdateController() override;

 private:
  static constexpr float _maxZoomSpeed = 40;
  /// In zoom distances per second, for one step of the wheel.
  static constexpr float _wheelSpeed = 0.7f;

  void OnDragging(ZoomGesture& gesture);
  void FollowPinch();
  void FollowWheel();

  const Parameters& _parameters;
  float _zoomDelta = 1;
  float _zoomSpeed = 0;
  Shared<ZoomGesture> _zoomGesture;
};

/// Lets a pan glide to a stop.
class CameraControllerPositionDecay : public CameraController {
 public:
  using CameraController::CameraController;
  void LateUpdateController() override;
};

/// Lets a zoom glide to a stop.
class CameraControllerZoomDecay : public CameraController {
 public:
  using CameraController::CameraController;
  void LateUpdateController() override;
};
