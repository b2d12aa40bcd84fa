#pragma once

#include <functional>

#include "model/values/RewardVO.h"
#include "utils/collections/ArrayUtils.h"
#include "utils/scene/ObjectPool.h"

/// What a card has taken from the pool. Each goes back to its own template, also from a row that is hidden.
class PooledElements {
 public:
  template <std::derived_from<engine::Component> T>
  T& Take(const engine::Ref<engine::Transform>& parent, const engine::Ref<T>& prefab) {
    const engine::Ref<T> element = &ObjectPool::RetrieveInstanceFromPool(*parent, prefab);
    _returns.push_back([element, prefab] { ObjectPool::ReturnInstanceToPool(element, prefab); });
    return *element;
  }

  void ReturnAll() {
    for (const auto& giveBack : std::exchange(_returns, {})) giveBack();
  }

 private:
  std::vector<std::function<void()>> _returns;
};

/// The first item of each type and value, with the number of such items; their amounts do not count.
inline std::vector<ArrayUtils::Counted<ItemVO>> GroupItemsByKind(const RewardVO& reward) {
  return ArrayUtils::GenerateUniqueWithCounts(
      reward, [](const ItemVO& left, const ItemVO& right) { return left.Id == right.Id && left.Value == right.Value; });
}
