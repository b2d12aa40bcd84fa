#pragma once
#include "engine/scene/Component.h"

/// As wide as the text beside it.
class WidthByTextBehaviour : public engine::Component {
 public:
  void Update() override;

  BOOST_DESCRIBE_CLASS(WidthByTextBehaviour, (), (), (), ())
};
