#pragma once
#include "engine/ui/Graphic.h"

// Both fill their rectangle; their vertices tell materials/CircularHole and materials/RoundedHole what to leave free.

class UICircularHoleImage : public engine::Graphic {
 public:
  /// From the top left corner, y up.
  engine::Property<engine::Vector2, &Graphic::MarkDirty> Center{this, {0, 0}};
  engine::Property<int, &Graphic::MarkDirty> Radius{this, 0};

  void Populate(engine::MeshBuilder& mesh) override;

  BOOST_DESCRIBE_CLASS(UICircularHoleImage, (engine::Graphic), (Center, Radius), (), ())
};

class UIRoundedHoleImage : public engine::Graphic {
 public:
  engine::Property<int, &Graphic::MarkDirty> InflateSize{this, 0};
  engine::Property<int, &Graphic::MarkDirty> RoundingRadius{this, 16};
  /// May be none. The hole follows it at the next MarkDirty.
  engine::Property<engine::Ref<engine::RectTransform>, &Graphic::MarkDirty> TargetRect{this};

  void Populate(engine::MeshBuilder& mesh) override;

  BOOST_DESCRIBE_CLASS(UIRoundedHoleImage, (engine::Graphic), (InflateSize, RoundingRadius, TargetRect), (), ())
};
