#pragma once
#include "engine/ui/LayoutGroups.h"

/// Fills lines along its start axis and wraps where the next child does not fit. Children keep their sizes.
///
/// A line is as long as the whole rectangle, padding included: the size fitter beside it counts lines that way.
class FlowLayoutGroup : public engine::LayoutGroup {
 public:
  engine::Property<engine::Axis, &engine::LayoutGroup::Refresh> StartAxis{this, engine::Horizontal};
  engine::Property<float, &engine::LayoutGroup::Refresh> SpacingX{this, 0};
  engine::Property<float, &engine::LayoutGroup::Refresh> SpacingY{this, 0};

  bool AsksChildren() const override { return false; }
  engine::LayoutSize Measure(engine::Axis axis) override;
  void Arrange(engine::Axis axis) override;

 private:
  /// Places the children, or only says how far their lines reach.
  float Flow(bool places);
  BOOST_DESCRIBE_CLASS(FlowLayoutGroup, (engine::LayoutGroup), (StartAxis, SpacingX, SpacingY), (), ())
};
