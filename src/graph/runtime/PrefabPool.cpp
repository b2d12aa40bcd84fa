#include "graph/runtime/PrefabPool.h"

#include <algorithm>

#include "engine/resources/Resources.h"

namespace Ostrel {

using Instance = engine::Ref<engine::Transform>;

Instance PrefabPool::Get(const Instance& otherPrefab) {
  Instance instance;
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

void PrefabPool::Return(const Instance& instance) {
  if (!instance || std::find(_pool.begin(), _pool.end(), instance) != _pool.end()) return;
  instance->Object().SetActive(false);
  _pool.push_back(instance);
}

void PrefabPool::Clean() {
  const std::vector<Instance> ending = std::exchange(_pool, {});
  for (const Instance& instance : ending) {
    if (instance) instance->Object().DestroyImmediate();
  }
}

}  // namespace Ostrel
