#pragma once
#include <algorithm>
#include <cstdint>
#include <ranges>

namespace CollectionExtensions {

/// The place of the first item that the predicate is true for, or -1.
template <std::ranges::input_range Range, class Predicate>
std::int32_t IndexOf(Range&& items, Predicate predicate) {
  std::int32_t index = 0;
  for (auto&& item : items) {
    if (predicate(item)) return index;
    ++index;
  }
  return -1;
}

/// Takes all of these out of a set.
template <class Set, std::ranges::input_range Range>
void RemoveRange(Set& set, const Range& items) {
  for (const auto& item : items) set.erase(item);
}

}  // namespace CollectionExtensions
