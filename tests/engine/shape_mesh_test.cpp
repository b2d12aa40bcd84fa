/*
 * Builds meshes from shape descriptions and rows or scatters of spots from ground outlines, and
 * compares them with figures worked out by hand. Volume turns a whole mesh into one number, so
 * size and facing are checked together.
 */
#include <gmock/gmock.h>

#include "engine/graphics/GroundPlan.h"
#include "engine/graphics/ShapeMesh.h"

namespace {

using engine::Shape;
using engine::ShapeKind;

/// Right only for a closed body whose sides all face outwards.
float Volume(const Shape& shape) {
  engine::Mesh mesh;
  engine::AddShape(mesh, shape);
  float volume = 0;
  for (std::size_t i = 0; i < mesh.Indices.size(); i += 3) {
    const auto corner = [&](std::size_t k) { return mesh.Vertices[mesh.Indices[i + k]].Position; };
    // The triangle and the origin span a tetrahedron, whose signed volume is a sixth of this
    // product. Near and far sides cancel outside the body, so its place does not matter; sides
    // facing inwards count negative.
    volume += glm::dot(corner(0), glm::cross(corner(1), corner(2))) / 6;
  }
  return volume;
}

TEST(ShapeMesh, BodiesAreClosedAndFaceOutwards) {
  // The area is 3 * 1 + 1 * 2 = 5, and a height of 2 makes 10. The last point lies on a straight
  // edge, and the cases give the outline in both directions.
  const std::vector<engine::Vector2> hook{{0, 0}, {3, 0}, {3, 1}, {1, 1}, {1, 3}, {0, 3}, {0, 2}};
  // A box of 24 whose top shrinks to a line is a wedge of 12, and one that shrinks to a point a
  // pyramid of 8.
  const std::vector<std::pair<Shape, float>> cases{
      {{.Size = {2, 3, 4}, .At = {5, 6, 7}, .Turn = {10, 20, 30}}, 24},
      {{.Size = {2, 3, 4}, .Top = {0, 1}}, 12},
      {{.Size = {2, 3, 4}, .Top = {0, 0}}, 8},
      {{.At = {3, 0, 0}, .Count = 3, .Step = {0, 0, 2}, .Mirror = true}, 6},
      {{.Kind = ShapeKind::Cylinder, .Size = {2, 1, 2}, .Sides = 200}, 3.14f},
      {{.Kind = ShapeKind::Ball, .Size = {2, 2, 2}, .Sides = 100}, 4.18f},
      {{.Kind = ShapeKind::Outline, .Size = {1, 2, 1}, .Points = hook}, 10},
      {{.Kind = ShapeKind::Outline, .Size = {1, 2, 1}, .Points = {hook.rbegin(), hook.rend()}}, 10}};
  for (const auto& [shape, volume] : cases) EXPECT_NEAR(Volume(shape), volume, 0.01f);
}

TEST(ShapeMesh, ABandShowsItsTopAndKeepsItsEndsWhenRounded) {
  engine::Mesh mesh;
  engine::AddShape(mesh, {.Kind = ShapeKind::Band, .Points = {{0, 0}, {100, 0}, {100, 100}}, .Round = 3, .Width = 4});
  const auto hasCornerAt = [&](engine::Vector3 place) {
    return std::ranges::any_of(mesh.Vertices,
                               [&](const auto& at) { return glm::distance(at.Position, place) < 0.01f; });
  };
  // Half the width of 4 lies on each side of the path, hence 2 and 102.
  EXPECT_TRUE(hasCornerAt({0, 1, 2}) && hasCornerAt({102, 1, 100}));
  for (const auto& vertex : mesh.Vertices) {
    EXPECT_GE(vertex.Normal.y, 0);
    EXPECT_GT(glm::distance(vertex.Position, {100, 0, 0}), 10) << "the corner is cut";
  }
}

TEST(GroundPlan, ARowKeepsItsSpacingRoundACorner) {
  std::vector<std::array<float, 3>> spots;
  // Spots come every 12 along the path: at 0, 12 and 24, the last being 24 - 16 = 8 into the
  // second side. 36 is past the end at 32.
  for (const auto& spot : engine::GroundPlan::SpotsAlong({{0, 0}, {16, 0}, {16, 16}}, 12)) {
    spots.push_back({spot.At.x, spot.At.y, std::round(spot.Turn)});
  }
  EXPECT_EQ(spots, (std::vector<std::array<float, 3>>{{0, 0, 0}, {12, 0, 0}, {16, 8, -90}}));
}

TEST(GroundPlan, AScatterFillsItsOutlineAndNoMore) {
  // The triangle covers 20000, and one spot for each 10 by 10 makes 200.
  const auto spots = engine::GroundPlan::SpotsInside({{0, 0}, {200, 0}, {0, 200}}, 10);
  EXPECT_NEAR(spots.size(), 200, 10);
  for (const auto& spot : spots) EXPECT_LE(spot.At.x + spot.At.y, 200);
}

TEST(ShapeMesh, RefusesWhatHasNoInside) {
  EXPECT_THROW(Volume({.Kind = ShapeKind::Band, .Points = {{0, 0}, {0, 0}}}), std::invalid_argument);
  EXPECT_THROW(engine::GroundPlan::SpotsAlong({{0, 0}, {1, 0}}, 0), std::invalid_argument);
  EXPECT_THROW(Volume({.Kind = ShapeKind::Cylinder, .Sides = 2}), std::invalid_argument);
  EXPECT_THROW(Volume({.Kind = ShapeKind::Outline, .Points = {{0, 0}, {1, 1}}}), std::invalid_argument);
  EXPECT_THROW(Volume({.Kind = ShapeKind::Mesh}), engine::NullReference);
}

}  // namespace
