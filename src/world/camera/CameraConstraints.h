#pragma once
#include <optional>

#include "world/camera/CameraController.h"

/// Draws the camera after an object, until that stands at a chosen point of the screen.
class CameraControllerFollow : public CameraController {
 public:
  using CameraController::CameraController;

  void StartFollowing(engine::Ref<engine::Transform> followObject, bool autoDisableIfObjectLeavesScreen,
                      std::optional<engine::Vector2> screenPosition);
  void LateUpdateController() override;

 private:
  static constexpr float _followStrength = 2;

  void Approach(engine::Vector3 object);
  void LetGoWhenOutOfSight(engine::Vector3 object);

  engine::Ref<engine::Transform> _followObject;
  engine::Vector2 _desiredPositionOnScreen{0, 0};
  bool _followObjectWasOnScreen = false;
  bool _autoDisableIfObjectLeavesScreen = true;
};

/// A controller that goes by the limits of the zoom.
class CameraZoomBoundController : public CameraController {
 public:
  CameraZoomBoundController(const CameraRig& rig, const CameraZoomParameters& zoomParameters)
      : CameraController(rig), _zoomParameters(zoomParameters) {}

 protected:
  float ZoomCoefficient() const { return _zoomParameters.CalculateCoefficientFromHardY(_cameraModel.ZoomDistance); }

  const CameraZoomParameters& _zoomParameters;
};

/// Backs the camera off until it is high enough above the ground.
class CameraControllerColliderConstraintSolver : public CameraZoomBoundController {
 public:
  using CameraZoomBoundController::CameraZoomBoundController;
  void LateUpdateController() override;

 private:
  float HeightAboveGround(engine::Vector3 position) const;
};

/// Keeps the pan inside the hard boundary, and pushes it back towards the soft one.
class CameraControllerPositionConstraintSolver : public CameraZoomBoundController {
 public:
  CameraControllerPositionConstraintSolver(const CameraRig& rig, const CameraPanParameters& panParameters,
                                           const CameraZoomParameters& zoomParameters)
      : CameraZoomBoundController(rig, zoomParameters), _panParameters(panParameters) {}

  /// Leads just into the box, whatever the height; zero from inside.
  static engine::Vector3 CalculateOutOfBoundsSolutionVector(const engine::Bounds& bounds, engine::Vector3 position);
  void LateUpdateController() override;

 private:
  static constexpr float _safeSolutionVectorMultiplier = 1.01f;
  static constexpr float _softBoundarySpeed = 30;

  const CameraPanParameters& _panParameters;
};

/// Keeps the zoom between its limits, and lets it spring back from near them.
class CameraControllerZoomConstraintSolver : public CameraZoomBoundController {
 public:
  using CameraZoomBoundController::CameraZoomBoundController;
  void LateUpdateController() override;

 private:
  static constexpr float _safeSolutionMargin = 0.01f;
  static constexpr float _softBoundarySpeed = 15;
};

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
