#include "debug/options/DebugRenderFeatureButton.h"

#include "engine/graphics/Light.h"
#include "engine/scene/Scenes.h"
#include "engine/world/Camera.h"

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
