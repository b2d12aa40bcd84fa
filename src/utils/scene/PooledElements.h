#pragma once
#include <vector>

#include "utils/scene/ObjectPool.h"

/// What a panel has taken from the pool, when its class and parent do not tell: elements of several templates or
/// parents, plain images. Each goes back to its own template, also from a hidden row.
class PooledElements {
 public:
  template <std::derived_from<engine::Component> T>
  T& Take(const engine::Ref<engine::Transform>& parent, const engine::Ref<T>& prefab) {
    T& element = ObjectPool::RetrieveInstanceFromPool(*parent, prefab);
    _taken.emplace_back(&element, prefab.get());
    return element;
  }

  void ReturnAll() {
    for (const auto& [element, prefab] : std::exchange(_taken, {})) ObjectPool::ReturnInstanceToPool(element, prefab);
  }

 private:
  std::vector<std::pair<engine::Ref<engine::Component>, engine::Ref<engine::Component>>> _taken;
};
