/*
 * Holds the components that ask for room and those that give it out: an element with fixed wishes,
 * a fitter for its own rectangle, and groups that set children in a line or a grid. Measure adds
 * up what the children need and Arrange shares out the size that the rectangle really got. Arrange
 * has to run for the width first, as measured heights and the grid's places build on it. Refresh
 * only queues the rectangle through MarkLayout, and only while the component is active and
 * enabled.
 */
#include "engine/ui/LayoutGroups.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

RectTransform& RectOf(const Component& component) { return *component.GetTransform().AsRect(); }

void RefreshLayout(const Component& component) {
  if (component.IsActiveAndEnabled()) MarkLayout(RectOf(component));
}

// Rounds up: 7 cells at 3 a line need (7 + 2) / 3 = 3 lines. perLine must be at least 1.
int LinesFor(std::size_t cells, int perLine) { return (static_cast<int>(cells) + perLine - 1) / perLine; }

}  // namespace

void LayoutElement::Connect() {
  // Joins first, as this makes sure of the RectTransform that Refresh relies on.
  JoinLayout(*this);
  Refresh();
}

void LayoutElement::Disconnect() {
  LeaveLayout(*this);
  // Otherwise the group above would go on passing over a child that no longer has this component.
  SetIgnored(false);
}

void LayoutElement::Refresh() {
  if (!IsActiveAndEnabled()) return;
  SetIgnored(IgnoreLayout);
  MarkLayout(RectOf(*this));
}

void LayoutElement::SetIgnored(bool isIgnored) {
  RectTransform& rect = RectOf(*this);
  if (std::exchange(rect.Layout.IsIgnored, isIgnored) == isIgnored) return;
  // Marks the group directly, because MarkLayout on this rectangle does not climb past one that is
  // ignored.
  if (RectTransform* group = rect.ParentRect()) MarkLayout(*group);
}

LayoutSize LayoutElement::Measure(Axis axis) {
  if (axis == Horizontal) return {MinWidth, PreferredWidth, FlexibleWidth};
  return {MinHeight, PreferredHeight, FlexibleHeight};
}

void ContentSizeFitter::Refresh() { RefreshLayout(*this); }

void ContentSizeFitter::Arrange(Axis axis) {
  const Fit fit = axis == Horizontal ? HorizontalFit : VerticalFit;
  if (fit == Fit::Unconstrained) return;
  // Measures the elements on its own object, such as a group beside it, so the rectangle closes
  // around its content.
  const LayoutSize size = MeasureRect(RectOf(*this), axis);
  RectOf(*this).SetSize(axis, fit == Fit::MinSize ? size.Min : size.Preferred);
}

void LayoutGroup::Refresh() { RefreshLayout(*this); }

std::vector<RectTransform*> LayoutGroup::Children() const {
  std::vector<RectTransform*> children;
  for (const SceneObject* child : Object().Children()) {
    RectTransform* rect = ActiveRect(*child);
    if (rect != nullptr && !rect->Layout.IsIgnored) children.push_back(rect);
  }
  return children;
}

// The alignments count row by row in threes: 5 gives 5 % 3 = 2, so 1 across (the far end), and 5 /
// 3 = 1, so 0.5 down (the middle).
float LayoutGroup::AlignmentOn(Axis axis) const {
  const int place = static_cast<int>(*ChildAlignment);
  return static_cast<float>(axis == Horizontal ? place % 3 : place / 3) / 2;
}

// A length of 40 in a size of 100 with padding of 10 on both sides leaves 40; centred, it starts
// at 10 + 20 = 30. If the length is too great, the rest is negative and the overhang is split in
// the same way.
float LayoutGroup::StartOf(Axis axis, float length) const {
  const float left = GetRect().Size()[axis] - length - Padding->Total(axis);
  return Padding->Before(axis) + left * AlignmentOn(axis);
}

LayoutSize LineLayoutGroup::SizeOf(RectTransform& child, Axis axis) const {
  // A child whose size is not controlled counts as it is, with nothing to shrink or stretch.
  LayoutSize size = Controls(axis) ? MeasureRect(child, axis) : LayoutSize{child.Size()[axis], child.Size()[axis], 0};
  if (axis == Horizontal ? ExpandWidth : ExpandHeight) size.Flexible = std::max(size.Flexible, 1.0f);
  return size;
}

LayoutSize LineLayoutGroup::Measure(Axis axis) {
  const std::vector<RectTransform*> children = Children();
  LayoutSize total{0, 0, 0};
  for (RectTransform* child : children) {
    const LayoutSize size = SizeOf(*child, axis);
    // Along the line the children add up; across it the largest one decides.
    if (axis == _direction) {
      total = {total.Min + size.Min, total.Preferred + size.Preferred, total.Flexible + size.Flexible};
    } else {
      total = {std::max(total.Min, size.Min), std::max(total.Preferred, size.Preferred),
               std::max(total.Flexible, size.Flexible)};
    }
  }
  float around = Padding->Total(axis);
  if (axis == _direction && !children.empty()) around += Spacing * static_cast<float>(children.size() - 1);
  return {total.Min + around, total.Preferred + around, total.Flexible};
}

void LineLayoutGroup::Arrange(Axis axis) {
  if (axis == _direction) {
    ArrangeAlong(axis);
  } else {
    ArrangeAcross(axis);
  }
}

void LineLayoutGroup::ArrangeAlong(Axis axis) {
  const float size = GetRect().Size()[axis];
  const LayoutSize total = Measure(axis);
  float place = Padding->Before(axis);
  float share = 0;
  // Room beyond the preferred sizes goes to flexible children by their share: 300 for a preferred
  // 200 and a flexible total of 2 gives 50 a share. With none flexible, the whole line is aligned
  // instead.
  if (size > total.Preferred) {
    if (total.Flexible > 0) {
      share = (size - total.Preferred) / total.Flexible;
    } else {
      // The total already contains the padding, which StartOf takes off itself.
      place = StartOf(axis, total.Preferred - Padding->Total(axis));
    }
  }
  const float range = total.Preferred - total.Min;
  // With less room, all children grow from smallest to preferred by the same fraction: 150 between
  // 100 and 200 gives 0.5. Below the smallest sizes it stays 0 and the line runs over the end.
  const float growth = range > 0 ? Clamp01((size - total.Min) / range) : 0;
  for (RectTransform* child : Children()) {
    const LayoutSize own = SizeOf(*child, axis);
    const float room = own.Min + (own.Preferred - own.Min) * growth + own.Flexible * share;
    Put(*child, axis, place, room);
    place += room + Spacing;
  }
}

void LineLayoutGroup::ArrangeAcross(Axis axis) {
  const float size = GetRect().Size()[axis];
  const float inner = size - Padding->Total(axis);
  for (RectTransform* child : Children()) {
    const LayoutSize own = SizeOf(*child, axis);
    const float most = own.Flexible > 0 ? size : own.Preferred;
    // A flexible child fills the inner size and another stops at its preferred one, but the
    // smallest size wins even if it sticks out.
    const float room = std::max(own.Min, std::min(inner, most));
    Put(*child, axis, StartOf(axis, room), room);
  }
}

void LineLayoutGroup::Put(RectTransform& child, Axis axis, float start, float room) const {
  if (Controls(axis)) return child.SetInset(axis, start, room);
  const float own = child.Size()[axis];
  // The child keeps its size and is aligned in its room: 40 in a room of 60, centred, moves on by
  // 10.
  child.SetInset(axis, start + (room - own) * AlignmentOn(axis), own);
}

// One gap fewer than cells: 3 cells of 10 with gaps of 2 make 34. No cells make 0, not a negative
// gap.
float GridLayoutGroup::Length(Axis axis, int cells) const {
  const auto count = static_cast<float>(std::max(cells, 0));
  return count == 0 ? 0 : count * (*CellSize)[axis] + (count - 1) * (*Spacing)[axis];
}

int GridLayoutGroup::Fitting(Axis axis) const {
  const float step = (*CellSize)[axis] + (*Spacing)[axis];
  // One gap is added because the last cell has none behind it: a room of 34 becomes 36, and steps
  // of 12 fit 3 times.
  const float room = GetRect().Size()[axis] - Padding->Total(axis) + (*Spacing)[axis];
  // Stands for no limit, yet is small enough for LinesFor to add the cell count without overflow.
  if (step <= 0) return INT16_MAX;
  // A cell that is short of room by a rounding error still fits.
  return std::max(1, static_cast<int>(std::floor((room + 0.001f) / step)));
}

LayoutSize GridLayoutGroup::Measure(Axis axis) {
  const std::size_t cells = Children().size();
  const int count = std::max(*ConstraintCount, 1);
  int least = 0;
  int preferred = 0;
  if (ConstraintKind == Constraint::Flexible) {
    if (axis == Horizontal) {
      least = std::min(1, static_cast<int>(cells));
      // Prefers a block close to a square: 10 cells ask for 4 columns.
      preferred = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(cells))));
    } else {
      // Uses the width that the rectangle has now, so the height is right only once the width is
      // settled.
      least = preferred = LinesFor(cells, Fitting(Horizontal));
    }
  } else {
    const bool isFixed = (axis == Horizontal) == (ConstraintKind == Constraint::FixedColumnCount);
    least = preferred = isFixed ? count : LinesFor(cells, count);
  }
  const float padding = Padding->Total(axis);
  return {padding + Length(axis, least), padding + Length(axis, preferred)};
}

void GridLayoutGroup::Arrange(Axis axis) {
  const std::vector<RectTransform*> children = Children();
  if (axis == Horizontal) {
    // The places depend on the height too, but what stands in the cells must know its width before that.
    for (RectTransform* child : children) child->SetSize(*CellSize);
    return;
  }
  // With no children, a fixed count could make perLine 0, and LinesFor would divide by it.
  if (children.empty()) return;
  const int count = std::max(*ConstraintCount, 1);
  const auto cells = static_cast<int>(children.size());
  const Axis along = StartAxis;
  const Axis across = Across(along);
  int perLine = Fitting(along);
  if (ConstraintKind != Constraint::Flexible) {
    const bool isFixed = (along == Horizontal) == (ConstraintKind == Constraint::FixedColumnCount);
    // When the lines run across the fixed direction, the count gives the number of lines: 7
    // children in 3 fixed columns, filled downwards, stand 3 to a column.
    perLine = isFixed ? count : LinesFor(children.size(), count);
  }
  std::array<int, 2> used{};
  // Counts only cells that are really taken, so that a short single line is aligned by its true
  // length.
  used[along] = std::min(perLine, cells);
  used[across] = LinesFor(children.size(), perLine);
  const bool fromRight = StartCorner == Corner::UpperRight || StartCorner == Corner::LowerRight;
  const bool fromBottom = StartCorner == Corner::LowerLeft || StartCorner == Corner::LowerRight;
  for (int i = 0; i < cells; ++i) {
    std::array<int, 2> place{};
    place[along] = i % perLine;
    place[across] = i / perLine;
    // Mirrors the place within the used block: of 3 columns, 0 becomes 2. A line that is not full
    // thus begins at the chosen corner as well.
    if (fromRight) place[Horizontal] = used[Horizontal] - 1 - place[Horizontal];
    if (fromBottom) place[Vertical] = used[Vertical] - 1 - place[Vertical];
    for (const Axis side : {Horizontal, Vertical}) {
      const float step = (*CellSize)[side] + (*Spacing)[side];
      const float start = StartOf(side, Length(side, used[side])) + step * static_cast<float>(place[side]);
      children[static_cast<std::size_t>(i)]->SetInset(side, start, (*CellSize)[side]);
    }
  }
}

}  // namespace engine
