#pragma once
#include "engine/core/Maths.h"

namespace Ostrel {

/// For views that show parts of a graph.
struct RectUtils {
  /// Whether one of the corners of `insideRect`, moved by the offset and then divided by the zoom, lies in
  /// `outsideRect`.
  static bool IsInsideRect(const engine::Rect& insideRect, const engine::Rect& outsideRect, float offsetX,
                           float offsetY, float zoom);
  /// The same area with sides that are not negative.
  static engine::Rect FixRect(engine::Rect rect);
};

}  // namespace Ostrel
