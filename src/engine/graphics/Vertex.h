#pragma once
#include "engine/core/Maths.h"
#include "engine/graphics/Color32.h"

namespace engine {

/// A corner of a triangle, in the world and in the interface. The last two are free for materials of their own where
/// nothing is lit.
struct Vertex {
  Vector3 Position{0, 0, 0};
  Color32 Color;
  Vector2 Coordinates{0, 0};  ///< in the texture, from 0 to 1, y up
  Vector3 Normal{0, 0, -1};
  Vector4 SecondCoordinates{0, 0, 0, 0};
};

}  // namespace engine
