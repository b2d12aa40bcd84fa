/*
 * Works out the columns of a grid from its width, padding, spacing and cell size.
 */
#pragma once
#include <algorithm>

#include "engine/ui/LayoutGroups.h"
#include "engine/ui/RectTransform.h"

namespace LayoutUtils {

/// How many cells fit side by side.
inline int GetGridSizeHorizontal(const engine::GridLayoutGroup& grid) {
  const engine::Padding& padding = *grid.Padding;
  const float spacing = (*grid.Spacing).x;
  const float room = grid.GetTransform().AsRect()->Width() - static_cast<float>(padding.Left + padding.Right);
  // The last cell needs no spacing, hence the extra one: (320 + 10) / (100 + 10) gives 3.
  return static_cast<int>((room + spacing) / std::max((*grid.CellSize).x + spacing, 1.0f));
}

}  // namespace LayoutUtils
