#pragma once
#include "engine/ui/Graphic.h"

/// Draws nothing and catches the touches on its rectangle.
class SimpleGraphic : public engine::Graphic {
 public:
  void Populate(engine::MeshBuilder&) override {}

  BOOST_DESCRIBE_CLASS(SimpleGraphic, (engine::Graphic), (), (), ())
};
