#pragma once
#include "engine/scene/Component.h"

/// Measures in each frame how deep its object lies in the view, against the camera's zoom limits.
class DebugDistanceToCamera : public engine::Component {
 public:
  float DistanceToCamera = 0;
  float RawNormalizedValue = 0;
  float ScaledDistanceValue = 0;
  float RealScale = 0;
  float MinCameraY = 0;
  float MaxCameraY = 0;

  void Update() override;

  BOOST_DESCRIBE_CLASS(DebugDistanceToCamera, (),
                       (DistanceToCamera, RawNormalizedValue, ScaledDistanceValue, RealScale, MinCameraY, MaxCameraY),
                       (), ())
};
