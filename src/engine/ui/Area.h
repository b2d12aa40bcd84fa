#pragma once
#include <limits>

#include "engine/core/Maths.h"

namespace engine {

/// An upright rectangle by its corners; empty until something is added.
struct Area {
  static constexpr float Far = 1e9f;

  Vector2 Min{Far, Far};
  Vector2 Max{-Far, -Far};

  Area() = default;
  Area(Vector2 min, Vector2 max) : Min(min), Max(max) {}
  Area(const Rect& rect) : Min(rect.X, rect.Y), Max(rect.XMax(), rect.YMax()) {}  // NOLINT: meant to convert
  static Area Everything() { return {{-Far, -Far}, {Far, Far}}; }

  bool IsEmpty() const { return Min.x > Max.x || Min.y > Max.y; }
  /// Edges count: a label without height still shows.
  bool Meets(const Area& other) const {
    return Min.x <= other.Max.x && Max.x >= other.Min.x && Min.y <= other.Max.y && Max.y >= other.Min.y;
  }
  bool Contains(Vector2 point) const {
    return point.x >= Min.x && point.x <= Max.x && point.y >= Min.y && point.y <= Max.y;
  }
  void Add(const Area& other) {
    Min = glm::min(Min, other.Min);
    Max = glm::max(Max, other.Max);
  }
  Area Common(const Area& other) const { return {glm::max(Min, other.Min), glm::min(Max, other.Max)}; }
  Rect ToRect() const { return {Min.x, Min.y, Max.x - Min.x, Max.y - Min.y}; }
  friend bool operator==(const Area&, const Area&) = default;
};

/// The upright rectangle around an area after `matrix`.
Area Transformed(const Matrix4& matrix, const Area& area);

}  // namespace engine
