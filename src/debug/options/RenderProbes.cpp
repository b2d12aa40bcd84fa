#include "debug/options/RenderProbes.h"

#include "engine/graphics/Light.h"
#include "world/camera/CameraBehaviour.h"

void DebugRenderFeatureButton::Start() {
  MainButton->OnClick.Set(engine::Bind<&DebugRenderFeatureButton::Toggle>(this));
}

void DebugRenderFeatureButton::Toggle() {
  const engine::Scenes& scenes = engine::Engine::Get().GetScenes();
  if (feature == RenderFeature::DepthTexture) {
    for (const auto& camera : scenes.FindComponents<engine::Camera>(true)) camera->DepthTexture = !camera->DepthTexture;
  } else {
    for (const auto& light : scenes.FindComponents<engine::Light>(true)) light->SetEnabled(!light->IsEnabled());
  }
}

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
  RealScale = 1 - std::pow(ScaledDistanceValue, 4.0f);
}
