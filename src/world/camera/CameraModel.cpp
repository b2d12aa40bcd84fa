/*
 * Keeps the camera as an orbit, a ground point with a distance and two angles, and turns that into
 * a pose. LateUpdateModel stores the plain orbit pose first and then passes copies of it to the
 * custom transform, which blends them towards its own pose by a weight from 0 to 1. UpdateWeight
 * has to run once a frame for that blend to advance.
 */
#include "world/camera/CameraModel.h"

#include "engine/frame/Time.h"
#include "engine/world/Collider.h"

using engine::Quaternion;
using engine::Vector3;

void CameraCustomTransform::Enable(engine::Ref<engine::Transform> customTransform, bool panAllowed) {
  _customTransform = std::move(customTransform);
  PanAllowed = panAllowed;
}

void CameraCustomTransform::Disable() {
  _customTransform = nullptr;
  // With PanAllowed the shown x and z came from the orbit, while the stored position is the other
  // transform's. Starting again from the shown pose keeps the camera from jumping there once
  // IsEnabled() turns false.
  if (IsActive()) EaseBack();
}

void CameraCustomTransform::EaseBack() {
  _weight = 1;
  _storedPosition = _camera.Position();
  _storedRotation = _camera.Rotation();
}

void CameraCustomTransform::UpdateWeight() {
  // At speed 2 a full change takes half a second; a frame of 0.1 s moves the weight by 0.2.
  _weight = engine::Clamp01(_weight + (IsEnabled() ? _weightSpeed : -_weightSpeed) * engine::Time::FrameTime());
  if (!IsEnabled()) return;
  // Should the transform be destroyed, the camera eases back from where that was.
  _storedPosition = _customTransform->Position();
  _storedRotation = _customTransform->Rotation();
}

void CameraCustomTransform::ModifyPositionRotation(Vector3& position, Quaternion& rotation) const {
  if (!IsActive()) return;
  const Vector3 target =
      IsEnabled() && PanAllowed ? Vector3(position.x, _storedPosition.y, position.z) : _storedPosition;
  // A quaternion and its negative are the same rotation. Taking the one on the same side makes the
  // blend go the short way round and keeps its length away from zero before it is normalized.
  const Quaternion nearer = glm::dot(rotation, _storedRotation) < 0 ? -_storedRotation : _storedRotation;
  const float blend = glm::smoothstep(0.0f, 1.0f, _weight);
  position = glm::mix(position, target, blend);
  rotation = glm::normalize(glm::lerp(rotation, nearer, blend));
}

CameraModel::CameraModel(engine::Transform& camera, const CameraCustomTransform& customTransform)
    : _camera(camera), _cameraCustomTransform(customTransform) {
  InitTransformation();
}

Vector3 CameraModel::Forward() const {
  // With 30 below the horizon and 0 around, this gives about (0, -0.5, 0.87).
  const float down = glm::radians(ZoomVerticalAngle);
  const float around = glm::radians(RotationHorizontalAngle);
  return {std::sin(around) * std::cos(down), -std::sin(down), std::cos(around) * std::cos(down)};
}

Vector3 CameraModel::CalculatePositionOnCollider(Vector3 position) const {
  // The ray runs from height 1000 down to 0, so ground outside that range is not found.
  const engine::Ray down{{position.x, _raycastLength, position.z}, {0, -1, 0}};
  const auto cast = [&](const engine::Ref<engine::Collider>& collider) {
    return collider ? collider->Raycast(down, _raycastLength) : std::nullopt;
  };
  // The first collider in the list that is hit wins, even if a later one lies higher.
  for (const engine::Ref<engine::Collider>& collider : AdditionalColliders) {
    if (const auto hit = cast(collider)) return hit->Point;
  }
  if (const auto hit = cast(CameraCollider)) return hit->Point;
  return {position.x, 0, position.z};
}

void CameraModel::InitTransformation() {
  LastPosition = _camera.Position();
  LastRotation = _camera.Rotation();
  const Vector3 forward = _camera.Forward();
  // Takes the ground as height 0: from y = 100 with forward.y = -0.5 the distance is 200. A level
  // view never meets the ground, so the orbit shrinks to the camera's own place instead of
  // dividing by zero.
  ZoomDistance = forward.y == 0 ? 0 : std::abs(LastPosition.y / forward.y);
  const Vector3 view = ZoomDistance * forward;
  PanPosition = LastPosition + view;
  PanPositionSpeed = {0, 0, 0};
  ZoomDistanceSpeed = 0;
  const float level = std::hypot(view.x, view.z);
  ZoomVerticalAngle = glm::degrees(std::atan2(std::abs(view.y), level));
  // Looking straight down leaves no heading to measure, so it becomes 0.
  RotationHorizontalAngle = level > 1e-5f ? glm::degrees(std::atan2(view.x, view.z)) : 0;
}

void CameraModel::LateUpdateModel() {
  Vector3 position = LastPosition = Position();
  Quaternion rotation = LastRotation = Rotation();
  _cameraCustomTransform.ModifyPositionRotation(position, rotation);
  _camera.SetPosition(position);
  _camera.SetRotation(rotation);
}
