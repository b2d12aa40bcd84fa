/*
 * Holds the camera within its limits: above the ground, inside the pan area and between the zoom
 * distances. Hard limits correct the model's position or distance at once, while soft ones only
 * set a speed that the decay controllers turn into movement in the next frame. The solvers run
 * after input and decays, and the zoom solver comes last because the ground solver may have
 * lengthened the distance.
 */
#include "world/camera/CameraConstraintSolvers.h"

using engine::Vector3;

float CameraControllerColliderConstraintSolver::HeightAboveGround(Vector3 position) const {
  return position.y - _cameraModel.CalculatePositionOnCollider(position).y;
}

void CameraControllerColliderConstraintSolver::LateUpdateController() {
  const float height = HeightAboveGround(_cameraModel.Position());
  if (height >= _zoomParameters.MinHardCameraY) return;
  // Measures how much height one unit of backing off wins. At height 3 with a minimum of 5 and a
  // gain of 0.5, the distance grows by 2 / 0.5 = 4. No gain means that backing off cannot help,
  // and a zero must not be divided by.
  const float gainPerUnit = HeightAboveGround(_cameraModel.Position() - _cameraModel.Forward()) - height;
  if (gainPerUnit > 0) _cameraModel.ZoomDistance += (_zoomParameters.MinHardCameraY - height) / gainPerUnit;
}

Vector3 CameraControllerPositionConstraintSolver::CalculateOutOfBoundsSolutionVector(const engine::Bounds& bounds,
                                                                                     Vector3 position) {
  position.y = bounds.Center.y;
  // The factor overshoots the edge a little: from 110 with an edge at 100, the way is -10.1 and
  // ends at 99.9.
  return (bounds.ClosestPoint(position) - position) * _safeSolutionVectorMultiplier;
}

void CameraControllerPositionConstraintSolver::LateUpdateController() {
  const float nearest = _zoomParameters.MinHardCameraY;
  const float farthest = _zoomParameters.MaxHardCameraY;
  const engine::Bounds hard = _panParameters.HardBoundary(ZoomCoefficient(), nearest, farthest);
  if (const Vector3 back = CalculateOutOfBoundsSolutionVector(hard, _cameraModel.PanPosition); back != Vector3(0)) {
    _cameraModel.PanPosition += back;
    _cameraModel.PanPositionSpeed = {0, 0, 0};
  }
  if (_panParameters.SoftBoundarySize <= 0) return;
  const engine::Bounds soft =
      _panParameters.SoftBoundary(ZoomCoefficient(), nearest, farthest, _zoomParameters.SoftCameraYSize);
  // Two units outside a soft border of size 10 add about 6 to the speed.
  _cameraModel.PanPositionSpeed += CalculateOutOfBoundsSolutionVector(soft, _cameraModel.PanPosition) /
                                   _panParameters.SoftBoundarySize * _softBoundarySpeed;
}

void CameraControllerZoomConstraintSolver::LateUpdateController() {
  const float nearest = _zoomParameters.MinHardCameraY;
  const float farthest = _zoomParameters.MaxHardCameraY;
  const float band = _zoomParameters.SoftCameraYSize;
  float& distance = _cameraModel.ZoomDistance;
  if (distance < nearest || distance > farthest) {
    _cameraModel.ZoomDistanceSpeed = 0;
    distance = distance < nearest ? nearest + _safeSolutionMargin : farthest - _safeSolutionMargin;
  }
  if (distance < nearest + band) {
    // Uses the distance as corrected above. With a minimum of 10 and a band of 5, a distance of 13
    // gets speed 30 outwards, and 15 gets none.
    _cameraModel.ZoomDistanceSpeed = (nearest + band - distance) * _softBoundarySpeed;
  } else if (distance > farthest - band) {
    _cameraModel.ZoomDistanceSpeed = (farthest - band - distance) * _softBoundarySpeed;
  }
}
