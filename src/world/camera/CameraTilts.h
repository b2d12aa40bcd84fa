#pragma once
#include "world/camera/CameraConstraintSolvers.h"
#include "world/camera/CameraController.h"

/// The farther away, the steeper the view.
class CameraControllerZoomTilt : public CameraZoomBoundController {
 public:
  using CameraZoomBoundController::CameraZoomBoundController;
  void LateUpdateController() override;
};

/// Tilts the view with the device, when the player wants that.
class CameraControllerGyroTilt : public CameraController {
 public:
  using Parameters = CameraGyroTiltParameters;
  CameraControllerGyroTilt(const CameraRig& rig, const Parameters& parameters)
      : CameraController(rig), _parameters(parameters) {}
  void LateUpdateController() override;

 private:
  static constexpr float _horizontalAngleCoefficient = 5;
  static constexpr float _verticalAngleCoefficient = 15;

  const Parameters& _parameters;
  engine::Vector3 _offset{0, 0, 0};  ///< gravity in the frame before
};
