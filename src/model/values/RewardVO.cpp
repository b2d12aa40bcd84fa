/*
 * Searches, scales and tidies rewards, going through begin() and end() so that a reward without a
 * list behaves like an empty range. Multiply and Normalize leave the original alone and return a
 * new reward.
 */
#include "model/values/RewardVO.h"

#include <algorithm>

namespace {

bool IsCountable(ItemType type) {
  return type == ItemType::Container || type == ItemType::CityBuilding || type == ItemType::DestinationMultiplier ||
         type == ItemType::Article;
}

}  // namespace

RewardVO::RewardVO(ItemVO item) {
  if (item.Id != ItemType::None) Items = {item};
}

bool RewardVO::HasItems(ItemType type) const {
  return std::any_of(begin(), end(), [&](const ItemVO& item) { return item.Id == type; });
}

bool RewardVO::HasItemsExcept(ItemType type) const {
  return std::any_of(begin(), end(), [&](const ItemVO& item) { return item.Id != type; });
}

bool RewardVO::HasOnlyItems(ItemType type) const { return Items && !HasItemsExcept(type); }

std::optional<ItemVO> RewardVO::First(ItemType type) const {
  const ItemVO* found = std::find_if(begin(), end(), [&](const ItemVO& item) { return item.Id == type; });
  // Without a list both pointers are null and therefore equal, so nothing is dereferenced.
  return found == end() ? std::nullopt : std::optional(*found);
}

RewardVO RewardVO::Multiply(std::int32_t factor) const {
  RewardVO result = *this;
  if (result.Items) {
    for (ItemVO& item : *result.Items) item = item * factor;
  }
  return result;
}

RewardVO RewardVO::Normalize() const {
  // An empty list also comes back as a reward without a list.
  if (IsEmpty()) return {};
  std::vector<ItemVO> items;
  std::vector<ItemVO> merged;
  for (const ItemVO& item : *this) {
    if (!IsCountable(item.Id)) {
      items.push_back(item);
      continue;
    }
    // Kind and value must both match, which also keeps operator+ from throwing. Amounts 5 and 2 of
    // article 3 become a single 7 at the place of the first.
    const auto same = std::find_if(merged.begin(), merged.end(), [&](const ItemVO& other) {
      return other.Id == item.Id && other.Value == item.Value;
    });
    if (same == merged.end()) {
      merged.push_back(item);
    } else {
      *same = *same + item;
    }
  }
  items.insert(items.end(), merged.begin(), merged.end());
  return RewardVO(std::move(items));
}
