#pragma once
#include "engine/scene/Component.h"

namespace engine {

/// Shines along its object's forward axis, everywhere alike. The first active one counts.
class Light : public Component {
 public:
  engine::Color Color{1, 1, 1, 1};
  float Intensity = 1;

  static Ref<Light> Main();

  void OnEnable() override;
  void OnDisable() override;
  BOOST_DESCRIBE_CLASS(Light, (), (Color, Intensity), (), ())
};

}  // namespace engine
