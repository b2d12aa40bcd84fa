/*
 * Sets the vertical angle from the zoom, and adds to both angles what the device's gravity reading
 * asks for. The zoom tilt assigns while the gyro tilt adds, so within a frame the zoom tilt must
 * run first or it wipes out the other's vertical share.
 */
#include "world/camera/CameraTilts.h"

#include "app/settings/SettingsManager.h"
#include "engine/input/Input.h"

using engine::Vector3;

void CameraControllerZoomTilt::LateUpdateController() {
  _cameraModel.ZoomVerticalAngle =
      engine::Lerp(_zoomParameters.SlopeAngleAtZoomIn, _zoomParameters.SlopeAngleAtZoomOut, ZoomCoefficient());
}

void CameraControllerGyroTilt::LateUpdateController() {
  if (!_context->SettingsManager->IsGyroscopeOn()) return;
  const Vector3 gravity = engine::Input::Get().Gravity;
  // Stores this frame's gravity and takes out the previous one, so a device held still adds no
  // turn. A change of x from 0.1 to 0.3 gives 0.2, hence 1 degree.
  const float turn = gravity.x - std::exchange(_offset, gravity).x;
  _cameraModel.ZoomVerticalAngle +=
      std::clamp(_verticalAngleCoefficient * gravity.y, -_parameters.MaxVerticalAngle, _parameters.MaxVerticalAngle);
  _cameraModel.RotationHorizontalAngle +=
      std::clamp(_horizontalAngleCoefficient * turn, -_parameters.MaxHorizontalAngle, _parameters.MaxHorizontalAngle);
}
