#pragma once
#include <cstdint>
#include <stdexcept>

#include "engine/core/Maths.h"

/// The one generator of the program. Tests seed it; main thread only.
namespace engine::Random {

void Seed(std::uint32_t seed);
/// Both ends included.
float Range(float from, float to);
/// `to` is never returned; `from` when the range is empty.
int Range(int from, int to);
Vector2 InsideUnitCircle();
template <class List>
auto& Element(List& list) {
  if (list.empty()) throw std::out_of_range("Nothing can be drawn from an empty list");
  return list[static_cast<std::size_t>(Range(0, static_cast<int>(list.size())))];
}

}  // namespace engine::Random
