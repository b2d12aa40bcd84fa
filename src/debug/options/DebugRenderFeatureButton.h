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
