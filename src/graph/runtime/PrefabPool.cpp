/*
 * Hands out instances from the back of a list, skips those that have died, and instantiates the
 * template only when none is left.
 */
#include "graph/runtime/PrefabPool.h"

#include <algorithm>

#include "engine/resources/Resources.h"

namespace Ostrel {

using Pooled = engine::Ref<engine::Transform>;

Pooled PrefabPool::Get(const Pooled& otherPrefab) {
  Pooled instance;
  while (!instance && !_pool.empty()) {
    instance = _pool.back();
    _pool.pop_back();
  }
  if (!instance) {
    if (!_prefab) _prefab = otherPrefab;
    instance = &engine::Instantiate(_prefab->Object()).GetTransform();
  }
  instance->Object().SetActive(true);
  return instance;
}

void PrefabPool::Return(const Pooled& instance) {
  if (!instance || std::find(_pool.begin(), _pool.end(), instance) != _pool.end()) return;
  instance->Object().SetActive(false);
  _pool.push_back(instance);
}

void PrefabPool::Clean() {
  // The list is emptied first, so a Return or Get during the destruction cannot change the one
  // being walked.
  const std::vector<Pooled> ending = std::exchange(_pool, {});
  for (const Pooled& instance : ending) {
    if (instance) instance->Object().DestroyImmediate();
  }
}

}  // namespace Ostrel
