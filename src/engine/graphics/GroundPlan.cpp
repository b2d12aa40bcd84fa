/*
 * Turns lines and outlines of ground points into rounder ones, sideways directions and spots for
 * things to stand on. The functions share no state and check their input first: too few points, a
 * point repeated right after itself or a spacing that is not above 0 throws. Later steps rely on
 * this, since they divide by the length of a side and step along by the spacing. Rounded checks
 * nothing when there are no rounds to do.
 */
#include "engine/graphics/GroundPlan.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <stdexcept>

namespace engine::GroundPlan {
namespace {

void Require(const Points& points, std::size_t least, float spacing = 1) {
  if (points.size() < least) throw std::invalid_argument("A shape has too few points");
  if (std::ranges::adjacent_find(points) != points.end()) throw std::invalid_argument("A shape repeats a point");
  if (spacing <= 0) throw std::invalid_argument("A shape's spacing must be above 0");
}

// Each side gives two points, at a quarter and three quarters of its length. A closed square of 4
// points becomes 8; an open line of 3 becomes 4, with its outer two put back on the old ends.
Points CutCorners(const Points& points, bool isClosed) {
  Points cut;
  const std::size_t sides = isClosed ? points.size() : points.size() - 1;
  for (std::size_t i = 0; i < sides; ++i) {
    const Vector2 from = points[i], to = points[(i + 1) % points.size()];
    cut.push_back(glm::mix(from, to, 0.25f));
    cut.push_back(glm::mix(from, to, 0.75f));
  }
  if (!isClosed) {
    cut.front() = points.front();
    cut.back() = points.back();
  }
  return cut;
}

bool Contains(const Points& outline, Vector2 point) {
  bool isInside = false;
  for (std::size_t i = 0; i < outline.size(); ++i) {
    const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
    // Counts the sides crossed to the right of the point; an odd number means inside. A corner on
    // the point's height belongs to one half only, so it is not counted twice, and level sides are
    // skipped before the division by their height.
    if ((a.y > point.y) == (b.y > point.y)) continue;
    if (point.x < glm::mix(a.x, b.x, (point.y - a.y) / (b.y - a.y))) isInside = !isInside;
  }
  return isInside;
}

}  // namespace

Points Rounded(Points points, int times, bool isClosed) {
  if (times > 0) Require(points, 2);
  for (int i = 0; i < times; ++i) points = CutCorners(points, isClosed);
  return points;
}

Points Sideways(const Points& line) {
  Require(line, 2);
  Points lefts;
  // A corner takes the middle of its two sides' directions: for (0,0), (1,0), (1,1) the second
  // point gets about (-0.71, 0.71). The ends have one side each.
  for (std::size_t i = 0; i < line.size(); ++i) {
    Vector2 ahead{0, 0};
    if (i > 0) ahead += glm::normalize(line[i] - line[i - 1]);
    if (i + 1 < line.size()) ahead += glm::normalize(line[i + 1] - line[i]);
    lefts.push_back(glm::normalize(Vector2(-ahead.y, ahead.x)));
  }
  return lefts;
}

std::vector<Spot> SpotsAlong(const Points& line, float spacing) {
  Require(line, 2, spacing);
  std::vector<Spot> spots;
  float next = 0;  // from the start of the side
  for (std::size_t i = 1; i < line.size(); ++i) {
    const Vector2 side = line[i] - line[i - 1];
    const float length = glm::length(side);
    const float turn = glm::degrees(std::atan2(-side.y, side.x));
    for (; next <= length; next += spacing) spots.push_back({.At = line[i - 1] + side * (next / length), .Turn = turn});
    // The rest carries over the corner, so the spacing runs on: with sides of 5 and a spacing of
    // 2, spots stand at 0, 2, 4 on the first side and at 1, 3, 5 on the second.
    next -= length;
  }
  return spots;
}

std::vector<Spot> SpotsInside(const Points& outline, float spacing) {
  Require(outline, 3, spacing);
  const auto [left, right] = std::ranges::minmax(outline, {}, [](Vector2 point) { return point.x; });
  const auto [front, back] = std::ranges::minmax(outline, {}, [](Vector2 point) { return point.y; });
  // The seed comes from the outline alone, which makes the result repeatable. The absolute value
  // is needed because a negative float has no defined conversion to an unsigned number.
  std::mt19937 dice(static_cast<std::uint32_t>(std::abs(left.x * 31 + front.y)));
  const auto between = [&](float from, float to) { return Lerp(from, to, static_cast<float>(dice() % 1000) / 1000); };

  std::vector<Spot> spots;
  for (float z = front.y; z < back.y; z += spacing) {
    for (float x = left.x; x < right.x; x += spacing) {
      // One spot for each square of the grid, kept off its edges: with a spacing of 2 it stands
      // 0.3 to 1.7 into the square. All five numbers are drawn before the test below, so a
      // rejected spot does not shift the dice for those after it.
      const Spot spot{.At = {x + spacing * between(0.15f, 0.85f), z + spacing * between(0.15f, 0.85f)},
                      .Turn = between(0, 360),
                      .Scale = between(0.8f, 1.25f),
                      .Shade = between(0.88f, 1)};
      if (Contains(outline, spot.At)) spots.push_back(spot);
    }
  }
  return spots;
}

}  // namespace engine::GroundPlan
