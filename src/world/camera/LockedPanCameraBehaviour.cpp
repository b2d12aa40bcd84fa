#include "world/camera/LockedPanCameraBehaviour.h"

#include "app/screens/InputManager.h"
#include "engine/input/Input.h"

void LockedPanCameraBehaviour::SetActive(engine::Ref<engine::Transform> target) {
  _target = std::move(target);
  _isPanning = false;
  SetEnabled(static_cast<bool>(_target));
  if (!_target) return;
  GetTransform().SetPosition(_target->Position());
  GetTransform().SetRotation(_target->Rotation());
  _bounds = engine::Bounds::FromMinMax(PanParameters.CollisionRectangleLB, PanParameters.CollisionRectangleRT);
  _bounds.Center.y = _target->Position().y;
}

void LockedPanCameraBehaviour::Update() {
  const InputManager& input = *Context()->InputManager;
  if (!_target || !input.IsCameraMovable()) return;
  const engine::Vector2 pointer = engine::Input::Get().MousePosition;
  engine::Vector3 position = GetTransform().LocalPosition();
  if (input.IsTouchJustBegan()) {
    _mouseOrigin = pointer;
    _transformOrigin = position;
    _isPanning = true;
  }
  if (input.IsTouchJustEnded()) _isPanning = false;
  if (_isPanning) {
    const engine::Vector2 drag = pointer - _mouseOrigin;
    position = _transformOrigin + engine::Vector3(drag.x, 0, drag.y);
  }
  GetTransform().SetLocalPosition(_bounds.ClosestPoint(position));
}
