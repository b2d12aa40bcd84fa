/*
 * Colours a mesh's corners by their place within its bounds. The setters store colours and mark
 * the graphic dirty; each Modify then hands Tint a function from place to colour, built on Mix.
 */
#include "utils/interface/Gradients.h"

#include <algorithm>

namespace {

using engine::Color;
using engine::Vector2;
using engine::Vertex;

/// Tints every corner with the colour at its place, 0 0 at the lowest and leftmost, 1 1 at the highest and rightmost.
template <class ColorAt>
void Tint(std::vector<Vertex>& vertices, ColorAt colorAt) {
  if (vertices.empty()) return;
  Vector2 low(vertices.front().Position);
  Vector2 high = low;
  for (const Vertex& vertex : vertices) {
    low = glm::min(low, Vector2(vertex.Position));
    high = glm::max(high, Vector2(vertex.Position));
  }
  Vector2 size = high - low;
  // A mesh without extent on an axis would divide by zero; with 1 its corners get place 0, the low
  // end's colour.
  if (size.x <= 0) size.x = 1;
  if (size.y <= 0) size.y = 1;
  for (Vertex& vertex : vertices) {
    const Vector2 place = (Vector2(vertex.Position) - low) / size;
    const Color tint = colorAt(engine::Clamp01(place.x), engine::Clamp01(place.y));
    const Color own = vertex.Color;
    // Multiplied, alpha included, so the graphic's own colour still counts: 0.5 tinted with 0.5
    // gives 0.25.
    vertex.Color = Color{own.R * tint.R, own.G * tint.G, own.B * tint.B, own.A * tint.A};
  }
}

// Does not clamp t; Tint's places already lie from 0 to 1. From 0.2 to 0.6 at 0.25 gives 0.3.
Color Mix(const Color& from, const Color& to, float t) {
  return {from.R + t * (to.R - from.R), from.G + t * (to.G - from.G), from.B + t * (to.B - from.B),
          from.A + t * (to.A - from.A)};
}

}  // namespace

void VerticalGradient::SetColors(Color top, Color bottom) {
  _topColor = top;
  _bottomColor = bottom;
  MarkDirty();
}

void VerticalGradient::Modify(std::vector<Vertex>& vertices) const {
  Tint(vertices, [this](float, float y) { return Mix(_bottomColor, _topColor, y); });
}

void HorizontalGradient::SetColors(Color left, Color right) {
  _leftColor = left;
  _rightColor = right;
  MarkDirty();
}

void HorizontalGradient::Modify(std::vector<Vertex>& vertices) const {
  Tint(vertices, [this](float x, float) { return Mix(_leftColor, _rightColor, x); });
}

void FourwayGradient::SetColors(Color topLeft, Color topRight, Color bottomLeft, Color bottomRight) {
  _topLeftColor = topLeft;
  _topRightColor = topRight;
  _bottomLeftColor = bottomLeft;
  _bottomRightColor = bottomRight;
  MarkDirty();
}

void FourwayGradient::Modify(std::vector<Vertex>& vertices) const {
  Tint(vertices, [this](float x, float y) {
    // Blends along the bottom and the top edge by x, then between the two by y; in the middle each
    // colour counts a quarter.
    return Mix(Mix(_bottomLeftColor, _bottomRightColor, x), Mix(_topLeftColor, _topRightColor, x), y);
  });
}
