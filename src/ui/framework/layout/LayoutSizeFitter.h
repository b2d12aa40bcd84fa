#pragma once
#include <span>

#include "engine/ui/LayoutGroups.h"
#include "utils/layout/FlowLayoutGroup.h"

/// Makes a layout's rectangle as long as its children need, at once and only on request.
class LayoutSizeFitter : public engine::Component {
 public:
  /// Along which the layout grows.
  virtual engine::Axis GetAxis() const = 0;
  virtual float GetSpacing() const = 0;
  engine::Padding Padding() const { return Layout().Padding; }
  engine::RectTransform& LayoutTransform() const { return Layout().GetRect(); }

  /// Gives the new length. Children that are switched off, ignore layout or are being destroyed do not count.
  float RecalculateSize();
  /// What children of these sizes would need.
  virtual float GetSizeAlongAxis(std::span<const engine::Vector2> sizes) const = 0;
  void ForceRebuild() const { engine::RebuildLayout(LayoutTransform()); }

 protected:
  virtual engine::LayoutGroup& Layout() const = 0;

  /// The group that the scene names, else the one on the same object.
  template <class Group>
  Group& Named(const engine::Ref<Group>& layout) const {
    return layout ? *layout : *GetComponent<Group>();
  }

  BOOST_DESCRIBE_CLASS(LayoutSizeFitter, (), (RecalculateSize), (), ())
};

/// For horizontal and vertical groups. An empty one has no padding either.
class SimpleLayoutSizeFitter : public LayoutSizeFitter {
 public:
  engine::Axis GetAxis() const override { return Layout().Direction(); }
  float GetSpacing() const override { return Layout().Spacing; }

 private:
  engine::LineLayoutGroup& Layout() const override { return Named(_layout); }
  float GetSizeAlongAxis(std::span<const engine::Vector2> sizes) const override;

  engine::Ref<engine::LineLayoutGroup> _layout;

  BOOST_DESCRIBE_CLASS(SimpleLayoutSizeFitter, (LayoutSizeFitter), (), (), (_layout))
};

class FlowLayoutSizeFitter : public LayoutSizeFitter {
 public:
  engine::Axis GetAxis() const override { return engine::Across(Layout().StartAxis); }
  float GetSpacing() const override { return SpacingOn(GetAxis()); }

 private:
  FlowLayoutGroup& Layout() const override { return Named(_layout); }
  float GetSizeAlongAxis(std::span<const engine::Vector2> sizes) const override;
  float SpacingOn(engine::Axis axis) const { return axis == engine::Vertical ? Layout().SpacingY : Layout().SpacingX; }

  engine::Ref<FlowLayoutGroup> _layout;

  BOOST_DESCRIBE_CLASS(FlowLayoutSizeFitter, (LayoutSizeFitter), (), (), (_layout))
};

class GridLayoutSizeFitter : public LayoutSizeFitter {
 public:
  engine::Axis GetAxis() const override { return engine::Across(Layout().StartAxis); }
  float GetSpacing() const override { return (*Layout().Spacing)[GetAxis()]; }

 private:
  engine::GridLayoutGroup& Layout() const override { return Named(_layout); }
  float GetSizeAlongAxis(std::span<const engine::Vector2> sizes) const override;

  engine::Ref<engine::GridLayoutGroup> _layout;

  BOOST_DESCRIBE_CLASS(GridLayoutSizeFitter, (LayoutSizeFitter), (), (), (_layout))
};

/// Only marks a layout in the scenes.
class LayoutGroupOptimizer : public engine::Component {
 public:
  engine::Ref<engine::LayoutGroup> MainLayoutGroup;
  engine::Ref<engine::RectTransform> MainRectTransform;

  BOOST_DESCRIBE_CLASS(LayoutGroupOptimizer, (), (MainLayoutGroup, MainRectTransform), (), ())
};
