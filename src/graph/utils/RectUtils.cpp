/*
 * Tests rectangles of a zoomed and shifted view and turns negative sides round.
 */
#include "graph/utils/RectUtils.h"

namespace Ostrel {

bool RectUtils::IsInsideRect(const engine::Rect& insideRect, const engine::Rect& outsideRect, float offsetX,
                             float offsetY, float zoom) {
  for (const float y : {insideRect.Y, insideRect.YMax()}) {
    for (const float x : {insideRect.X, insideRect.XMax()}) {
      // With an offset of 20 and a zoom of 2, x = 100 is tested as 60.
      if (outsideRect.Contains({(x + offsetX) / zoom, (y + offsetY) / zoom})) return true;
    }
  }
  return false;
}

engine::Rect RectUtils::FixRect(engine::Rect rect) {
  // X = 10 with width −4 becomes X = 6 with width 4.
  if (rect.Width < 0) rect = {rect.X + rect.Width, rect.Y, -rect.Width, rect.Height};
  if (rect.Height < 0) rect = {rect.X, rect.Y + rect.Height, rect.Width, -rect.Height};
  return rect;
}

}  // namespace Ostrel
