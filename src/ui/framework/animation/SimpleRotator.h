#pragma once
#include "engine/scene/Component.h"

class SimpleRotator : public engine::Component {
 public:
  engine::Ref<engine::Transform> Target;  ///< none: its own object
  engine::Vector3 Eulers{0};              ///< degrees a second, about its own axes

  void Update() override;

  BOOST_DESCRIBE_CLASS(SimpleRotator, (), (Target, Eulers), (), ())
};
