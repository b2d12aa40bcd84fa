/*
 * Shifts the vertices at the corners of the mesh's box and leaves the others. Modify measures the
 * box, finds each vertex's side on both axes and looks up the offset for the pair.
 */
#include "utils/interface/SkewedQuad.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/Bounds.h"

namespace {

using engine::Vertex;

// The tolerance grows with the numbers, 0.001 at 1000. The tiny second term keeps it above zero,
// so that 0 equals 0 despite the strict comparison.
bool IsAbout(float left, float right) {
  const float size = std::max(std::abs(left), std::abs(right));
  return std::abs(left - right) < std::max(0.000001f * size, std::numeric_limits<float>::denorm_min() * 8);
}

}  // namespace

engine::Vector3 SkewedQuad::GetOffset(Corner corner) const {
  switch (corner) {
    case Corner::TopRight: return _topRightOffset;
    case Corner::BottomRight: return _bottomRightOffset;
    case Corner::TopLeft: return _topLeftOffset;
    case Corner::BottomLeft: return _bottomLeftOffset;
    default: return {0, 0, 0};
  }
}

void SkewedQuad::Modify(std::vector<Vertex>& vertices) const {
  engine::Bounds box;  // the graphic's origin always lies in it
  for (const Vertex& vertex : vertices) box.Encapsulate(vertex.Position);
  const auto side = [](float place, float low, float high, Corner atLow, Corner atHigh) {
    if (IsAbout(place, low)) return static_cast<int>(atLow);
    return IsAbout(place, high) ? static_cast<int>(atHigh) : 0;
  };
  for (Vertex& vertex : vertices) {
    const int across = side(vertex.Position.x, box.Min().x, box.Max().x, Corner::Left, Corner::Right);
    const int along = side(vertex.Position.y, box.Min().y, box.Max().y, Corner::Bottom, Corner::Top);
    // Top 1 with Left 8 gives 9, TopLeft. On one edge only, the lone side has no offset.
    vertex.Position += GetOffset(static_cast<Corner>(across | along));
  }
}
