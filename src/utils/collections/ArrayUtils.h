#pragma once
#include <algorithm>
#include <cstdint>
#include <ranges>
#include <vector>

namespace ArrayUtils {

template <class T>
struct Counted {
  T Item;
  std::int32_t Count = 1;
};

enum class Keep { First, Last };

/// One entry for each kind of item, in order of first appearance, with the number of items of that kind.
/// `isSameKind(entry, item)` tells the kinds; `keep` says which of the like items stands for its kind.
template <std::ranges::input_range Range, class Comparison>
auto GenerateUniqueWithCounts(const Range& items, Comparison isSameKind, Keep keep = Keep::First) {
  std::vector<Counted<std::ranges::range_value_t<Range>>> kinds;
  for (const auto& item : items) {
    const auto kind = std::ranges::find_if(kinds, [&](const auto& known) { return isSameKind(known.Item, item); });
    if (kind == kinds.end()) {
      kinds.push_back({item});
      continue;
    }
    ++kind->Count;
    if (keep == Keep::Last) kind->Item = item;
  }
  return kinds;
}

}  // namespace ArrayUtils
