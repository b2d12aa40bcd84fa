#pragma once
#include <cstdint>
#include <utility>
#include <vector>

#include "engine/core/Random.h"

namespace ListExtensions {

template <class List>
bool IsWithinBounds(const List& list, std::int32_t index) {
  return index >= 0 && std::cmp_less(index, list.size());
}

/// Every order is as likely. It draws from the engine's generator, so a seed repeats it.
template <class T>
void Shuffle(std::vector<T>& list) {
  for (std::size_t open = list.size(); open > 1; --open) {
    const auto drawn = static_cast<std::size_t>(engine::Random::Range(0, static_cast<int>(open)));
    std::swap(list[drawn], list[open - 1]);
  }
}

}  // namespace ListExtensions
