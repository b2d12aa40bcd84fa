/*
 * Collects the sizes of the children that count, lets the concrete fitter turn them into one
 * length, and sets that on the layout's rectangle. Flow and grid fitters read the rectangle's size
 * across that axis to break lines, so it must be right beforehand.
 */
#include "ui/framework/layout/LayoutSizeFitter.h"

using engine::Axis;
using engine::Vector2;

float LayoutSizeFitter::RecalculateSize() {
  std::vector<Vector2> sizes;
  for (const engine::SceneObject* child : LayoutTransform().Object().Children()) {
    const engine::RectTransform* rect = child->GetTransform().AsRect();
    if (rect == nullptr || !child->IsActiveSelf() || child->IsDestroyed()) continue;
    const auto element = child->GetComponent<engine::LayoutElement>();
    if (!element || !element->IgnoreLayout) sizes.push_back(rect->Size());
  }
  const float length = GetSizeAlongAxis(sizes);
  LayoutTransform().SetSize(GetAxis(), length);
  return length;
}

float SimpleLayoutSizeFitter::GetSizeAlongAxis(std::span<const Vector2> sizes) const {
  // Also keeps the unsigned count minus one from wrapping round.
  if (sizes.empty()) return 0;
  const Axis axis = GetAxis();
  float length = Padding().Total(axis) + static_cast<float>(sizes.size() - 1) * GetSpacing();
  for (const Vector2 size : sizes) length += size[axis];
  return length;
}

float FlowLayoutSizeFitter::GetSizeAlongAxis(std::span<const Vector2> sizes) const {
  const Axis along = GetAxis();
  const Axis across = engine::Across(along);
  const float available = LayoutTransform().Size()[across];

  float total = Padding().Total(along);
  float lineMax = 0;
  float used = 0;
  for (const Vector2 size : sizes) {
    float start = used > 0 ? used + SpacingOn(across) : 0;
    // With 100 available and gaps of 10, children of 40 start at 0 and 50; a third would end at
    // 140 and opens a new line. The first on a line never wraps, however wide.
    if (start != 0 && start + size[across] > available) {
      total += GetSpacing() + std::exchange(lineMax, 0.0f);
      start = 0;
    }
    lineMax = std::max(lineMax, size[along]);
    used = start + size[across];
  }
  return total + lineMax;
}

float GridLayoutSizeFitter::GetSizeAlongAxis(std::span<const Vector2> sizes) const {
  if (sizes.empty()) return 0;
  const Axis along = GetAxis();
  const Axis across = engine::Across(along);
  const Vector2 cell = Layout().CellSize;
  const Vector2 spacing = Layout().Spacing;

  // One extra gap is added because the last cell has none after it: cells of 100 with gaps of 10
  // in 320 give 330 / 110 = 3 per line, so 7 children take 3 lines.
  const float room = LayoutTransform().Size()[across] - Padding().Total(across) + spacing[across];
  const float step = cell[across] + spacing[across];
  const float perLine = step > 0 ? std::max(1.0f, std::floor(room / step)) : 1;
  const float lines = std::ceil(static_cast<float>(sizes.size()) / perLine);
  return spacing[along] * (lines - 1) + cell[along] * lines + Padding().Total(along);
}
