#pragma once
#include <algorithm>
#include <iterator>
#include <vector>

#include "engine/core/Shared.h"

/// The first record of the list that the condition is true for, or none.
template <class T, class Condition>
Shared<T> FindFirst(const std::vector<Shared<T>>& records, Condition condition) {
  const auto found = std::ranges::find_if(records, [&](const auto& record) { return condition(*record); });
  return found == records.end() ? nullptr : *found;
}

/// All of them, in order.
template <class T, class Condition>
std::vector<Shared<T>> FindAll(const std::vector<Shared<T>>& records, Condition condition) {
  std::vector<Shared<T>> found;
  std::ranges::copy_if(records, std::back_inserter(found), [&](const auto& record) { return condition(*record); });
  return found;
}
