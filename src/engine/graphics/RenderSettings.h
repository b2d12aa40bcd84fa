#pragma once
#include "engine/core/Maths.h"

namespace engine {

enum class ShadowQuality { Off, Hard, All };

/// How the world is drawn, for all scenes.
struct RenderSettings {
  ShadowQuality Shadows = ShadowQuality::All;
  /// From the camera; nothing beyond lies in shadow.
  float ShadowDistance = 500;
  /// Light that comes from everywhere.
  Color Ambient{0.55f, 0.58f, 0.65f, 1};

  static RenderSettings& Get();
};

}  // namespace engine
