#pragma once
#include "engine/core/Property.h"
#include "engine/ui/RectTransform.h"

namespace engine {

/// Free room along the edges, in whole units.
struct Padding {
  int Left = 0;
  int Right = 0;
  int Top = 0;
  int Bottom = 0;

  float Before(Axis axis) const { return static_cast<float>(axis == Horizontal ? Left : Top); }
  float Total(Axis axis) const { return static_cast<float>(axis == Horizontal ? Left + Right : Top + Bottom); }
  friend bool operator==(const Padding&, const Padding&) = default;
};
BOOST_DESCRIBE_STRUCT(Padding, (), (Left, Right, Top, Bottom))

/// Row by row.
enum class ChildAlignment {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};
BOOST_DESCRIBE_ENUM(ChildAlignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight,
                    LowerLeft, LowerCenter, LowerRight)

/// Says for its rectangle what groups would otherwise find out. Below 0 it has no say.
class LayoutElement : public Component, public ILayoutElement {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }
  void Refresh();

  Property<bool, &LayoutElement::Refresh> IgnoreLayout{this, false};
  Property<float, &LayoutElement::Refresh> MinWidth{this, -1};
  Property<float, &LayoutElement::Refresh> MinHeight{this, -1};
  Property<float, &LayoutElement::Refresh> PreferredWidth{this, -1};
  Property<float, &LayoutElement::Refresh> PreferredHeight{this, -1};
  Property<float, &LayoutElement::Refresh> FlexibleWidth{this, -1};
  Property<float, &LayoutElement::Refresh> FlexibleHeight{this, -1};
  int Priority = 1;

  LayoutSize Measure(Axis axis) override;
  int LayoutPriority() const override { return Priority; }
  void Connect() override;
  void Disconnect() override;

 private:
  void SetIgnored(bool isIgnored);
  BOOST_DESCRIBE_CLASS(LayoutElement, (),
                       (IgnoreLayout, MinWidth, MinHeight, PreferredWidth, PreferredHeight, FlexibleWidth,
                        FlexibleHeight, Priority),
                       (), ())
};

/// Makes a rectangle as large as what stands on the same object asks for: a text, an image, a group.
class ContentSizeFitter : public Component, public ILayoutController {
 public:
  enum class Fit { Unconstrained, MinSize, PreferredSize };

  static void Prepare(SceneObject& object) { RectTransform::Require(object); }
  void Refresh();

  Property<Fit, &ContentSizeFitter::Refresh> HorizontalFit{this, Fit::Unconstrained};
  Property<Fit, &ContentSizeFitter::Refresh> VerticalFit{this, Fit::Unconstrained};

  void Arrange(Axis axis) override;
  bool ArrangesChildren() const override { return false; }
  void Connect() override { JoinLayout(*this); }
  void Disconnect() override { LeaveLayout(*this); }
  BOOST_DESCRIBE_CLASS(ContentSizeFitter, (), (HorizontalFit, VerticalFit), (), ())
};
BOOST_DESCRIBE_ENUM(ContentSizeFitter::Fit, Unconstrained, MinSize, PreferredSize)

/// Places the active children of its rectangle, in sibling order.
class LayoutGroup : public Component, public ILayoutElement, public ILayoutController {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }
  void Refresh();

  Property<engine::Padding, &LayoutGroup::Refresh> Padding{this};
  Property<engine::ChildAlignment, &LayoutGroup::Refresh> ChildAlignment{this, engine::ChildAlignment::UpperLeft};

  RectTransform& GetRect() const { return *GetTransform().AsRect(); }
  bool ArrangesChildren() const override { return true; }
  void Connect() override { JoinLayout(*this); }
  void Disconnect() override { LeaveLayout(*this); }

 protected:
  /// Those that take part.
  std::vector<RectTransform*> Children() const;
  /// Where something this long begins, from the left or from the top, padding included.
  float StartOf(Axis axis, float length) const;
  /// 0 left or top, 0.5 in the middle, 1 right or bottom.
  float AlignmentOn(Axis axis) const;

  BOOST_DESCRIBE_CLASS(LayoutGroup, (), (Padding, ChildAlignment), (), ())
};

/// One child after another along an axis.
///
/// Where it controls a size, children get at least their smallest one, then up to the preferred one, then what is left
/// over by their flexible shares. Where it does not, they keep their own. Forcing to expand gives each child a share of
/// at least 1, as room to grow or to stand in.
class LineLayoutGroup : public LayoutGroup {
 public:
  Property<float, &LayoutGroup::Refresh> Spacing{this, 0};
  Property<bool, &LayoutGroup::Refresh> ControlWidth{this, false};
  Property<bool, &LayoutGroup::Refresh> ControlHeight{this, false};
  Property<bool, &LayoutGroup::Refresh> ExpandWidth{this, true};
  Property<bool, &LayoutGroup::Refresh> ExpandHeight{this, true};

  Axis Direction() const { return _direction; }
  bool AsksChildren() const override { return ControlWidth || ControlHeight; }
  LayoutSize Measure(Axis axis) override;
  void Arrange(Axis axis) override;

 protected:
  explicit LineLayoutGroup(Axis direction) : _direction(direction) {}

 private:
  bool Controls(Axis axis) const { return axis == Horizontal ? ControlWidth : ControlHeight; }
  LayoutSize SizeOf(RectTransform& child, Axis axis) const;
  void ArrangeAlong(Axis axis);
  void ArrangeAcross(Axis axis);
  void Put(RectTransform& child, Axis axis, float start, float room) const;

  Axis _direction;
  BOOST_DESCRIBE_CLASS(LineLayoutGroup, (LayoutGroup),
                       (Spacing, ControlWidth, ControlHeight, ExpandWidth, ExpandHeight), (), ())
};

class HorizontalLayoutGroup : public LineLayoutGroup {
 public:
  HorizontalLayoutGroup() : LineLayoutGroup(Horizontal) {}
  BOOST_DESCRIBE_CLASS(HorizontalLayoutGroup, (LineLayoutGroup), (), (), ())
};

class VerticalLayoutGroup : public LineLayoutGroup {
 public:
  VerticalLayoutGroup() : LineLayoutGroup(Vertical) {}
  BOOST_DESCRIBE_CLASS(VerticalLayoutGroup, (LineLayoutGroup), (), (), ())
};

/// Cells of one size. It fills lines along its start axis and wraps where the rectangle ends, or after a fixed number.
class GridLayoutGroup : public LayoutGroup {
 public:
  enum class Constraint { Flexible, FixedColumnCount, FixedRowCount };
  enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };

  Property<Vector2, &LayoutGroup::Refresh> CellSize{this, {100, 100}};
  Property<Vector2, &LayoutGroup::Refresh> Spacing{this, {0, 0}};
  Property<Axis, &LayoutGroup::Refresh> StartAxis{this, Horizontal};
  Property<Corner, &LayoutGroup::Refresh> StartCorner{this, Corner::UpperLeft};
  Property<Constraint, &LayoutGroup::Refresh> ConstraintKind{this, Constraint::Flexible};
  Property<int, &LayoutGroup::Refresh> ConstraintCount{this, 2};

  bool AsksChildren() const override { return false; }
  LayoutSize Measure(Axis axis) override;
  void Arrange(Axis axis) override;

 private:
  /// How many cells of the present rectangle lie side by side.
  int Fitting(Axis axis) const;
  float Length(Axis axis, int cells) const;

  BOOST_DESCRIBE_CLASS(GridLayoutGroup, (LayoutGroup),
                       (CellSize, Spacing, StartAxis, StartCorner, ConstraintKind, ConstraintCount), (), ())
};
BOOST_DESCRIBE_ENUM(GridLayoutGroup::Constraint, Flexible, FixedColumnCount, FixedRowCount)
BOOST_DESCRIBE_ENUM(GridLayoutGroup::Corner, UpperLeft, UpperRight, LowerLeft, LowerRight)

}  // namespace engine
