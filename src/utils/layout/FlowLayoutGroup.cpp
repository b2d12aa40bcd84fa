/*
 * Arranges children in wrapped lines. Measuring and placing share one walk, so both break the
 * lines at the same children.
 */
#include "utils/layout/FlowLayoutGroup.h"

#include <algorithm>

using engine::Axis;
using engine::RectTransform;

float FlowLayoutGroup::Flow(bool places) {
  const Axis along = StartAxis;
  const Axis across = engine::Across(along);
  const engine::Vector2 spacing(*SpacingX, *SpacingY);
  const float room = GetRect().Size()[along];
  float used = 0;
  float line = 0;
  float thickest = 0;
  for (RectTransform* child : Children()) {
    const engine::Vector2 size = child->Size();
    float start = used > 0 ? used + spacing[along] : used;
    // A line's first child stays even if it is too long. With room 100 and spacing 10, a 40 after
    // a 60 would end at 110, so it wraps.
    if (start > 0 && start + size[along] > room) {
      line += thickest + spacing[across];
      thickest = start = 0;
    }
    if (places) {
      child->SetInset(along, Padding->Before(along) + start, size[along]);
      child->SetInset(across, Padding->Before(across) + line, size[across]);
    }
    thickest = std::max(thickest, size[across]);
    used = start + size[along];
  }
  return line + thickest;
}

engine::LayoutSize FlowLayoutGroup::Measure(Axis axis) {
  if (axis == StartAxis) return {0, GetRect().Size()[axis]};
  const float length = Flow(false) + Padding->Total(axis);
  return {length, length};
}

void FlowLayoutGroup::Arrange(Axis axis) {
  // The horizontal pass does nothing; the vertical one sets both axes.
  if (axis == engine::Vertical) Flow(true);
}
