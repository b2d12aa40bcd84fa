#pragma once
#include "engine/ui/Canvas.h"

/// Screens wider than the design keep its height, others its width; looked at once, when it wakes.
class CanvasAspectMatcher : public engine::Component {
 public:
  void UpdateCanvasScaler();
  void Awake() override { UpdateCanvasScaler(); }
  BOOST_DESCRIBE_CLASS(CanvasAspectMatcher, (), (), (), ())
};
