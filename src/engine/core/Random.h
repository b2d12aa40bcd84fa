#pragma once
#include <cstdint>

#include "engine/core/Maths.h"

/// The one generator of the program. Tests seed it; main thread only.
namespace engine::Random {

void Seed(std::uint32_t seed);
/// Both ends included.
float Range(float from, float to);
/// `to` is never returned; `from` when the range is empty.
int Range(int from, int to);
Vector2 InsideUnitCircle();

}  // namespace engine::Random
