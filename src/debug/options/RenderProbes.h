#pragma once
#include "engine/ui/Button.h"

/// Switches one part of the drawing of the world on and off.
class DebugRenderFeatureButton : public engine::Component {
 public:
  enum class RenderFeature { DepthTexture, Lights };
  BOOST_DESCRIBE_NESTED_ENUM(RenderFeature, DepthTexture, Lights)

  engine::Ref<engine::Button> MainButton;
  RenderFeature feature = RenderFeature::DepthTexture;

  void Start() override;

 private:
  void Toggle();

  BOOST_DESCRIBE_CLASS(DebugRenderFeatureButton, (), (MainButton, feature), (), ())
};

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
