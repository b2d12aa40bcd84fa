/*
 * Moves the pan position towards a followed object in each frame until the object appears at the
 * wanted screen point. It ends the following through CameraBehaviour once there is no object, or
 * once the object has been seen and then left the screen.
 */
#include "world/camera/CameraControllerFollow.h"

#include "engine/frame/Time.h"
#include "world/camera/CameraBehaviour.h"

using engine::Vector2;
using engine::Vector3;

void CameraControllerFollow::StartFollowing(engine::Ref<engine::Transform> followObject,
                                            bool autoDisableIfObjectLeavesScreen,
                                            std::optional<Vector2> screenPosition) {
  _followObject = std::move(followObject);
  // Reset for each new object, or one that starts out of sight would be dropped at once.
  _followObjectWasOnScreen = false;
  _autoDisableIfObjectLeavesScreen = autoDisableIfObjectLeavesScreen;
  _desiredPositionOnScreen = screenPosition;
}

void CameraControllerFollow::LateUpdateController() {
  if (!Active) return;
  if (_followObject) {
    const Vector3 object = _followObject->Position();
    Approach(object);
    if (_autoDisableIfObjectLeavesScreen) LetGoWhenOutOfSight(object);
  }
  // Checked after the block above because that may have cleared the object; StopFollowing
  // deactivates this controller, so it happens once.
  if (!_followObject) _camera.GetComponent<CameraBehaviour>()->StopFollowing();
}

void CameraControllerFollow::Approach(Vector3 object) {
  const Vector3 forward = _cameraModel.Forward();
  if (forward.y == 0) return;  // a level view never meets the ground
  const Vector2 middle(_camera.PixelWidth() / 2, _camera.PixelHeight() / 2);
  // The middle is taken anew in each frame, so it keeps up with a resized window.
  const Vector3 sight = _camera.ScreenToRay(_desiredPositionOnScreen.value_or(middle)).Direction;
  const Vector3 viewpoint = object - sight * glm::distance(object, _cameraModel.Position());
  // Slides from the wanted viewpoint along the view to the ground, since the pan is kept at height
  // 0.
  const Vector3 target = viewpoint + forward * std::abs(viewpoint.y / forward.y);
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
