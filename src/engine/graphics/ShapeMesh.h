#pragma once
#include <vector>

#include "engine/graphics/Mesh.h"

namespace engine {

enum class ShapeKind {
  Box,       ///< with a `Top` of 0 1 a gabled roof whose ridge runs along z, of 0 0 a pyramid
  Cylinder,  ///< upright; with a `Top` of 0 0 a cone
  Ball,
  Outline,  ///< `Points` (x and z, in either direction, not crossing) raised to the height of `Size`: land, lakes,
            ///< hulls
  Mesh,     ///< another mesh, scaled by `Size` and tinted by `Color`
  Band,     ///< a strip of `Width` along `Points`, as high as `Size`: roads, rivers; with a narrower `Top` hedges
  Row,      ///< `Mesh` at every `Spacing` along `Points`, with its x along them: fences, avenues, streets of houses
  Scatter,  ///< `Mesh` all over the outline of `Points`, about `Spacing` apart, no two alike: woods, flocks
};
BOOST_DESCRIBE_ENUM(ShapeKind, Box, Cylinder, Ball, Outline, Mesh, Band, Row, Scatter)

/// A simple body with flat sides and one colour. It stands on `At` with the middle of its underside and turns there.
struct Shape {
  ShapeKind Kind = ShapeKind::Box;
  Vector3 Size{1, 1, 1};
  Vector3 At{0, 0, 0};
  Vector3 Turn{0, 0, 0};  ///< in degrees
  engine::Color Color;
  Vector2 Top{1, 1};  ///< width and depth of the top, as parts of the underside's
  int Sides = 10;     ///< of a cylinder or ball
  std::vector<Vector2> Points;
  int Round = 0;  ///< so many times the corners of `Points` are cut off
  float Width = 1;
  float Spacing = 1;
  Ref<engine::Mesh> Mesh;
  int Count = 1;  ///< so many of it, each one `Step` further
  Vector3 Step{0, 0, 0};
  bool Mirror = false;  ///< all of them once more, on the other side of x = 0
};
BOOST_DESCRIBE_STRUCT(Shape, (),
                      (Kind, Size, At, Turn, Color, Top, Sides, Points, Round, Width, Spacing, Mesh, Count, Step,
                       Mirror))

/// Adds the shape's triangles; call Mesh::Changed after the last one.
void AddShape(Mesh& mesh, const Shape& shape);

/// A model that is written down as the bodies it is put together from:
///
///   {"Type": "ShapeMesh", "Shapes": [
///     {"Size": [20, 12, 28], "Color": "#FCF7EA"},
///     {"Size": [23, 8, 30], "At": [0, 12, 0], "Top": [0, 1], "Color": "#DE6B54"},
///     {"Size": [1, 4, 3], "At": [10, 5, -8], "Count": 3, "Step": [0, 0, 8], "Mirror": true, "Color": "#23405E"}]}
class ShapeMesh : public Mesh {
 public:
  std::vector<Shape> Shapes;

  void OnLoad() override;
  BOOST_DESCRIBE_CLASS(ShapeMesh, (), (Shapes), (), ())
};

}  // namespace engine
