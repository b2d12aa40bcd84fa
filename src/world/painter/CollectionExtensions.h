#pragma once
#include <algorithm>

namespace Tarlen {

/// Unless the list has it already.
template <class List, class Item>
void AddIfUnique(List& list, const Item& item) {
  if (std::ranges::find(list, item) == list.end()) list.push_back(item);
}

template <class List, class Items>
void AddRangeIfUnique(List& list, const Items& items) {
  for (const auto& item : items) AddIfUnique(list, item);
}

}  // namespace Tarlen
