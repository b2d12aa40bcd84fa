#pragma once
#include <optional>

#include "engine/core/Maths.h"

namespace MathUtils {

struct Intersection {
  engine::Vector2 Point;
  float OnFirst;   ///< steps of the first direction from the first origin
  float OnSecond;  ///< likewise for the second line
};

/// Where two lines meet, none when they are as good as parallel. The lines go on in both directions.
std::optional<Intersection> LineLineIntersection2D(engine::Vector2 firstOrigin, engine::Vector2 firstDirection,
                                                   engine::Vector2 secondOrigin, engine::Vector2 secondDirection);

}  // namespace MathUtils
