#pragma once
#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

#include "engine/core/Random.h"

namespace ListExtensions {

template <class List>
bool IsWithinBounds(const List& list, std::int32_t index) {
  return index >= 0 && std::cmp_less(index, list.size());
}

/// None outside the list.
template <class T>
std::optional<T> TryGet(const std::vector<T>& list, std::int32_t index) {
  return IsWithinBounds(list, index) ? std::optional<T>(list[static_cast<std::size_t>(index)]) : std::nullopt;
}

/// Any of them; the type's default from an empty list. engine::Random::Element refuses an empty one.
template <class T>
T Random(const std::vector<T>& list) {
  return list.empty() ? T() : engine::Random::Element(list);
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
