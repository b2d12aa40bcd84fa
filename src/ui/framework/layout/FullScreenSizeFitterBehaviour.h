#pragma once
#include "engine/scene/Component.h"

/// Grows its rectangle by as much as the screen is wider than the canvas was designed for.
class FullScreenSizeFitterBehaviour : public engine::Component {
 public:
  bool FullScreenWidth = false;
  bool FullScreenHeight = false;

  void Start() override;

  BOOST_DESCRIBE_CLASS(FullScreenSizeFitterBehaviour, (), (FullScreenWidth, FullScreenHeight), (), ())
};
