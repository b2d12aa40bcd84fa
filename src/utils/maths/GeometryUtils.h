#pragma once
#include "engine/core/Maths.h"

namespace GeometryUtils {

/// A place on a quadrangle; (0, 0) is its bottom left corner and (1, 1) its top right one.
engine::Vector3 QuadLerp(engine::Vector3 topLeft, engine::Vector3 topRight, engine::Vector3 bottomLeft,
                         engine::Vector3 bottomRight, float u, float v);

/// Above 0 for a point to the right of the line, below 0 for one to its left.
float CheckLineSide(engine::Vector2 from, engine::Vector2 to, engine::Vector2 point);

float CalculateTriangleArea(engine::Vector2 a, engine::Vector2 b, engine::Vector2 c);

/// Edges and corners are inside. A triangle without an area holds nothing.
bool IsInsideTriangle(engine::Vector2 a, engine::Vector2 b, engine::Vector2 c, engine::Vector2 point);

}  // namespace GeometryUtils
