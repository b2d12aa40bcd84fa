#pragma once
#include <boost/describe.hpp>
#include <cstddef>
#include <optional>
#include <vector>

#include "model/values/ItemVO.h"

/// What the player gets. A reward without a list is not the same as one with an empty list, but both are empty.
struct RewardVO {
  std::optional<std::vector<ItemVO>> Items;

  RewardVO() = default;
  explicit RewardVO(std::vector<ItemVO> items) : Items(std::move(items)) {}
  /// An item of kind None gives a reward without a list.
  explicit RewardVO(ItemVO item);

  std::size_t Count() const { return Items ? Items->size() : 0; }
  bool IsEmpty() const { return Count() == 0; }
  const ItemVO& operator[](std::size_t index) const { return Items.value().at(index); }
  /// Walks the items; nothing to walk without a list.
  const ItemVO* begin() const { return Items ? Items->data() : nullptr; }
  const ItemVO* end() const { return begin() + Count(); }

  bool HasItems(ItemType type) const;
  bool HasItemsExcept(ItemType type) const;
  /// True for an empty list, false without a list.
  bool HasOnlyItems(ItemType type) const;
  std::optional<ItemVO> First(ItemType type) const;

  RewardVO Multiply(std::int32_t factor) const;
  /// Merges what can be counted (containers, city buildings, multipliers, articles) and puts it behind the rest.
  RewardVO Normalize() const;

  friend bool operator==(const RewardVO&, const RewardVO&) = default;
};
BOOST_DESCRIBE_STRUCT(RewardVO, (), (Items))
