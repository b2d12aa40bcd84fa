#pragma once
#include <glm/common.hpp>
#include <glm/vec2.hpp>

/// A rectangle of whole numbers, by its corners.
struct RectInt {
  glm::ivec2 Min{0};
  glm::ivec2 Max{0};
};

namespace RectExtensions {

/// Grows it until the point lies inside or on an edge.
inline void Encapsulate(RectInt& rect, glm::ivec2 point) {
  rect = {glm::min(rect.Min, point), glm::max(rect.Max, point)};
}

}  // namespace RectExtensions
