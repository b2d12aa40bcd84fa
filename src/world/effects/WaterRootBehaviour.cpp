/*
 * Turns the water's edge blending into global shader keywords and a camera setting.
 */
#include "world/effects/WaterRootBehaviour.h"

#include "engine/graphics/Graphics.h"
#include "engine/world/Camera.h"

void WaterRootBehaviour::UpdateShader() {
  engine::Graphics& graphics = engine::Graphics::Get();
  // Overwrites the field itself, so the keyword and camera steps below agree with what the device
  // supports.
  if (!graphics.Facts().DepthTextures) edgeBlend = false;
  // The two keywords exclude each other, so setting one must remove the other.
  graphics.GlobalKeywords.insert(edgeBlend ? "WATER_EDGEBLEND_ON" : "WATER_EDGEBLEND_OFF");
  graphics.GlobalKeywords.erase(edgeBlend ? "WATER_EDGEBLEND_OFF" : "WATER_EDGEBLEND_ON");
  if (const auto camera = engine::Camera::Main(); camera && edgeBlend) camera->DepthTexture = true;
}
