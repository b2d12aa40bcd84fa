/*
 * Takes the depth along the camera's forward axis, not the straight distance, and needs a main
 * camera with a CameraBehaviour; without one the last values stay.
 */
#include "debug/options/DebugDistanceToCamera.h"

#include "world/camera/CameraBehaviour.h"

void DebugDistanceToCamera::Update() {
  const engine::Ref<engine::Camera> camera = engine::Camera::Main();
  const engine::Ref<CameraBehaviour> rig = camera ? camera->GetComponent<CameraBehaviour>() : nullptr;
  if (!rig) return;
  const engine::Transform& view = camera->GetTransform();
  DistanceToCamera = glm::dot(GetTransform().Position() - view.Position(), view.Forward());
  MinCameraY = rig->ZoomParameters.MinHardCameraY;
  MaxCameraY = rig->ZoomParameters.MaxHardCameraYAspectMatched();
  RawNormalizedValue = (DistanceToCamera - MinCameraY) / (MaxCameraY - MinCameraY);
  ScaledDistanceValue = engine::Clamp01(RawNormalizedValue);
  // Falls slowly at first: halfway between the limits it is still 1 - 0.0625 = 0.9375.
  RealScale = 1 - std::pow(ScaledDistanceValue, 4.0f);
}
