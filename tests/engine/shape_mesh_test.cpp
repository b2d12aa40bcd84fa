#include <gmock/gmock.h>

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
    volume += glm::dot(corner(0), glm::cross(corner(1), corner(2))) / 6;
  }
  return volume;
}

TEST(ShapeMesh, BodiesAreClosedAndFaceOutwards) {
  const std::vector<engine::Vector2> hook{{0, 0}, {3, 0}, {3, 1}, {1, 1}, {1, 3}, {0, 3}, {0, 2}};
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

TEST(ShapeMesh, RefusesWhatHasNoInside) {
  EXPECT_THROW(Volume({.Kind = ShapeKind::Cylinder, .Sides = 2}), std::invalid_argument);
  EXPECT_THROW(Volume({.Kind = ShapeKind::Outline, .Points = {{0, 0}, {1, 1}}}), std::invalid_argument);
  EXPECT_THROW(Volume({.Kind = ShapeKind::Mesh}), engine::NullReference);
}

}  // namespace
