#pragma once
#include <vector>

#include "engine/core/Maths.h"

/// Lines and outlines on the ground, as points of x and z.
namespace engine::GroundPlan {

using Points = std::vector<Vector2>;

/// Where one of many things stands.
struct Spot {
  Vector2 At{0, 0};
  float Turn = 0;  ///< in degrees
  float Scale = 1;
  float Shade = 1;  ///< times its colour
};

/// With its corners cut off so many times. A line that is not closed keeps its ends.
Points Rounded(Points points, int times, bool isClosed);
/// One unit to the left of the line at each of its points.
Points Sideways(const Points& line);
/// The first one at the line's start.
std::vector<Spot> SpotsAlong(const Points& line, float spacing);
/// Untidy, but the same for the same outline.
std::vector<Spot> SpotsInside(const Points& outline, float spacing);

}  // namespace engine::GroundPlan
