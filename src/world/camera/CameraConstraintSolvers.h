#pragma once
#include "world/camera/CameraController.h"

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
