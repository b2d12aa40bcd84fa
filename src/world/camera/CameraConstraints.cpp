/*
 * Draws the camera after an object, corrects it where it breaks a limit, and sets its angles from
 * the zoom and the device's tilt. All of this goes through the shared camera model: each
 * controller reads what earlier ones left there and changes it. Following moves the pan before the
 * solvers check it, so a followed object cannot pull the camera out of the hard boundary. The zoom
 * tilt has to run before the gyro tilt, which adds to the angle that the former assigns.
 */
#include "world/camera/CameraConstraints.h"

#include "app/managers/SettingsManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/frame/Time.h"
#include "engine/input/Input.h"
#include "world/camera/CameraBehaviour.h"

using engine::Vector2;
using engine::Vector3;

void CameraControllerFollow::StartFollowing(engine::Ref<engine::Transform> followObject,
                                            bool autoDisableIfObjectLeavesScreen,
                                            std::optional<Vector2> screenPosition) {
  _followObject = std::move(followObject);
  _followObjectWasOnScreen = false;
  _autoDisableIfObjectLeavesScreen = autoDisableIfObjectLeavesScreen;
  // Without a chosen point the middle is worked out once, here, in pixels: 1920 by 1080 gives
  // (960, 540).
  _desiredPositionOnScreen = screenPosition.value_or(Vector2(_camera.PixelWidth() / 2, _camera.PixelHeight() / 2));
}

void CameraControllerFollow::LateUpdateController() {
  if (!Active) return;
  if (_followObject) {
    const Vector3 object = _followObject->Position();
    Approach(object);
    if (_autoDisableIfObjectLeavesScreen) LetGoWhenOutOfSight(object);
  }
  // Not an else, since LetGoWhenOutOfSight may just have cleared the object. Going through the
  // behaviour also gives the pan back and closes the train popup, which Deactivate alone would not
  // do.
  if (!_followObject) _camera.GetComponent<CameraBehaviour>()->StopFollowing();
}

void CameraControllerFollow::Approach(Vector3 object) {
  const Vector3 forward = _cameraModel.Forward();
  if (forward.y == 0) return;  // a level view never meets the ground
  const Vector3 sight = _camera.ScreenToRay(_desiredPositionOnScreen).Direction;
  // Where the camera would have to stand, at its present distance, to see the object at the
  // desired point.
  const Vector3 viewpoint = object - sight * glm::distance(object, _cameraModel.Position());
  // Follows the view from there down to height 0, where the pan position lies. From height 10 with
  // forward.y at -0.5 that is 20 units along the view.
  const Vector3 target = viewpoint + forward * std::abs(viewpoint.y / forward.y);
  // Covers a share of the way in each frame: 4% at 0.02 seconds. The clamp keeps a frame longer
  // than half a second from overshooting.
  _cameraModel.PanPosition =
      glm::mix(_cameraModel.PanPosition, target, engine::Clamp01(_followStrength * engine::Time::FrameTime()));
}

void CameraControllerFollow::LetGoWhenOutOfSight(Vector3 object) {
  if (_camera.PixelRect().Contains(Vector2(_camera.WorldToScreen(object)))) {
    _followObjectWasOnScreen = true;
  } else if (_followObjectWasOnScreen) {
    _followObject = nullptr;
  }
}

float CameraControllerColliderConstraintSolver::HeightAboveGround(Vector3 position) const {
  return position.y - _cameraModel.CalculatePositionOnCollider(position).y;
}

void CameraControllerColliderConstraintSolver::LateUpdateController() {
  const float height = HeightAboveGround(_cameraModel.Position());
  if (height >= _zoomParameters.MinHardCameraY) return;
  const float gainPerUnit = HeightAboveGround(_cameraModel.Position() - _cameraModel.Forward()) - height;
  // The gain is measured over one unit only, so on uneven ground the result is an estimate that
  // the next frame measures again.
  if (gainPerUnit > 0) _cameraModel.ZoomDistance += (_zoomParameters.MinHardCameraY - height) / gainPerUnit;
}

Vector3 CameraControllerPositionConstraintSolver::CalculateOutOfBoundsSolutionVector(const engine::Bounds& bounds,
                                                                                     Vector3 position) {
  // Takes the height out of the comparison, so that only x and z can lie outside the box.
  position.y = bounds.Center.y;
  return (bounds.ClosestPoint(position) - position) * _safeSolutionVectorMultiplier;
}

void CameraControllerPositionConstraintSolver::LateUpdateController() {
  const float nearest = _zoomParameters.MinHardCameraY;
  const float farthest = _zoomParameters.MaxHardCameraY;
  const engine::Bounds hard = _panParameters.HardBoundary(ZoomCoefficient(), nearest, farthest);
  if (const Vector3 back = CalculateOutOfBoundsSolutionVector(hard, _cameraModel.PanPosition); back != Vector3(0)) {
    _cameraModel.PanPosition += back;
    // Otherwise the decay would carry the pan over the edge again in the next frame.
    _cameraModel.PanPositionSpeed = {0, 0, 0};
  }
  // A size of 0 turns the soft push off, and must not reach the division below.
  if (_panParameters.SoftBoundarySize <= 0) return;
  const engine::Bounds soft =
      _panParameters.SoftBoundary(ZoomCoefficient(), nearest, farthest, _zoomParameters.SoftCameraYSize);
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
    // Lands just inside the limit; the spring below then starts from this corrected distance.
    distance = distance < nearest ? nearest + _safeSolutionMargin : farthest - _safeSolutionMargin;
  }
  if (distance < nearest + band) {
    _cameraModel.ZoomDistanceSpeed = (nearest + band - distance) * _softBoundarySpeed;
  } else if (distance > farthest - band) {
    _cameraModel.ZoomDistanceSpeed = (farthest - band - distance) * _softBoundarySpeed;
  }
}

void CameraControllerZoomTilt::LateUpdateController() {
  // Assigned afresh in each frame, which also drops the gyro's addition from the frame before.
  _cameraModel.ZoomVerticalAngle =
      engine::Lerp(_zoomParameters.SlopeAngleAtZoomIn, _zoomParameters.SlopeAngleAtZoomOut, ZoomCoefficient());
}

void CameraControllerGyroTilt::LateUpdateController() {
  if (!_context->SettingsManager->IsGyroscopeOn()) return;
  const Vector3 gravity = engine::Input::Get().Gravity;
  // Only the change since the last reading counts, because the horizontal angle is not reset here.
  // From 0.1 to 0.3 it adds 0.2 * 5 = 1, and tilting back takes that away again.
  const float turn = gravity.x - std::exchange(_offset, gravity).x;
  // The maximum angles must not be negative, or std::clamp would get its bounds in the wrong
  // order.
  _cameraModel.ZoomVerticalAngle +=
      std::clamp(_verticalAngleCoefficient * gravity.y, -_parameters.MaxVerticalAngle, _parameters.MaxVerticalAngle);
  _cameraModel.RotationHorizontalAngle +=
      std::clamp(_horizontalAngleCoefficient * turn, -_parameters.MaxHorizontalAngle, _parameters.MaxHorizontalAngle);
}
