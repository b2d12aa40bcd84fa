/*
 * Glides the camera to a target's pose and then holds it there, shifted by the player's drag.
 * SetActive records the start and the target's place in the parent's coordinates; Update lets
 * FollowDrag change that place and blends towards it. Setting no target switches the component
 * off.
 */
#include "world/camera/LockedPanCameraBehaviour.h"

#include "app/screens/InputManager.h"
#include "engine/frame/Time.h"
#include "engine/input/Input.h"

void LockedPanCameraBehaviour::SetActive(engine::Ref<engine::Transform> target) {
  _target = std::move(target);
  _isPanning = false;
  SetEnabled(static_cast<bool>(_target));
  if (!_target) return;
  engine::Transform& camera = GetTransform();
  _startPosition = camera.Position();
  _startRotation = camera.Rotation();
  _wayLeft = 1;
  // Moves the camera to the target for a moment so that its transform works out the local
  // position, then puts it back.
  camera.SetPosition(_target->Position());
  _place = camera.LocalPosition();
  camera.SetPosition(_startPosition);
  _bounds = engine::Bounds::FromMinMax(PanParameters.CollisionRectangleLB, PanParameters.CollisionRectangleRT);
  _bounds.Center.y = _target->Position().y;
}

void LockedPanCameraBehaviour::Update() {
  if (!_target) return;
  if (Context()->InputManager->IsCameraMovable()) FollowDrag();
  constexpr float SecondsToGlide = 0.4f;
  // Falls from 1 to 0 in 0.4 s; a frame of 0.1 s takes off 0.25.
  _wayLeft = std::max(_wayLeft - engine::Time::FrameTime() / SecondsToGlide, 0.0f);
  const float past = glm::smoothstep(0.0f, 1.0f, _wayLeft);
  engine::Transform& camera = GetTransform();
  camera.SetLocalPosition(_place);
  // Position() is read after the local place is set, so it is the goal in world space, even if the
  // parent has moved.
  camera.SetPosition(glm::mix(camera.Position(), _startPosition, past));
  camera.SetRotation(glm::slerp(_target->Rotation(), _startRotation, past));
}

void LockedPanCameraBehaviour::FollowDrag() {
  const InputManager& input = *Context()->InputManager;
  const engine::Vector2 pointer = engine::Input::Get().MousePosition;
  if (input.IsTouchJustBegan()) {
    _mouseOrigin = pointer;
    _transformOrigin = _place;
    _isPanning = true;
  }
  if (input.IsTouchJustEnded()) _isPanning = false;
  if (_isPanning) {
    const engine::Vector2 drag = pointer - _mouseOrigin;
    // Counted from where the touch began, not added up per frame: a drag of (30, -10) shifts x by
    // 30 and z by -10. Past the edge of the box, the finger must come back before the camera moves
    // again.
    _place = _transformOrigin + engine::Vector3(drag.x, 0, drag.y);
  }
  _place = _bounds.ClosestPoint(_place);
}
