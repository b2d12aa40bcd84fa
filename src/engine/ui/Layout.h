#pragma once
#include <array>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

class Component;
class RectTransform;

/// Also an index into a Vector2.
enum Axis : int { Horizontal = 0, Vertical = 1 };
BOOST_DESCRIBE_ENUM(Axis, Horizontal, Vertical)
inline Axis Across(Axis axis) { return axis == Horizontal ? Vertical : Horizontal; }

/// How much room something asks for along one axis. Below 0 it has no say.
struct LayoutSize {
  float Min = -1;
  float Preferred = -1;
  float Flexible = -1;  ///< its share of what is left over
};

/// A component that asks for room: texts, images, groups.
class ILayoutElement {
 public:
  virtual ~ILayoutElement() = default;
  /// The width is asked first and settled before the height is asked.
  virtual LayoutSize Measure(Axis axis) = 0;
  /// The highest one on an object decides; among equals, the larger number.
  virtual int LayoutPriority() const { return 0; }
};

/// A component that sets rectangles along one axis: its own, or those of its children.
class ILayoutController {
 public:
  virtual ~ILayoutController() = default;
  virtual void Arrange(Axis axis) = 0;
  virtual bool ArrangesChildren() const = 0;
  /// False when it takes its children as large as they are: what they ask for is then no reason to place them anew.
  virtual bool AsksChildren() const { return ArrangesChildren(); }
};

/// What a rectangle has to do with layout; kept by RectTransform.
struct LayoutParts {
  std::vector<ILayoutElement*> Elements;
  std::vector<ILayoutController*> Controllers;  ///< the one for its own size first
  bool IsIgnored = false;                       ///< by a group above

  std::array<LayoutSize, 2> Measured;
  std::array<bool, 2> IsMeasured{false, false};
  float MeasuredWidth = 0;  ///< the width that the measured height belongs to

  std::array<bool, 2> IsOld{true, true};
  bool IsWaiting = false;  ///< for the Layout stage
  bool IsResized = false;
  Vector2 ArrangedSize{-1, -1};
};

/// Makes a component that is an element or a controller count, from Connect to Disconnect.
void JoinLayout(Component& component);
void LeaveLayout(Component& component);

/// What the elements of this object ask for together: nothing is 0, and the preferred size is at least the smallest.
LayoutSize MeasureRect(RectTransform& rect, Axis axis);

/// Something that the layout of this rectangle, or of the groups around it, depends on has changed. It is done in the
/// frame's Layout stage.
void MarkLayout(RectTransform& rect);
/// Its own size has changed, and with it the room of what hangs in it.
void MarkResized(RectTransform& rect);
/// At once: this rectangle, and whatever else is waiting.
void RebuildLayout(RectTransform& rect);
void RebuildLayouts();

}  // namespace engine
