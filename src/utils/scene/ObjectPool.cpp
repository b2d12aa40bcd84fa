/*
 * Parks components under an inactive object and hands them out again instead of copying their
 * template. Retrieve and Return share one list for each template, kept in an engine service, so an
 * instance must come back with the template it was retrieved with.
 */
#include "utils/scene/ObjectPool.h"

#include "engine/core/ObjectCache.h"
#include "engine/frame/Engine.h"
#include "utils/scene/GameObjectUtils.h"

namespace {

struct Pool {
  engine::ObjectCache<std::vector<engine::Ref<engine::Component>>> Parked;  ///< by their template
  engine::Ref<engine::SceneObject> Parent;
};

Pool& ThePool() { return engine::Engine::Get().Service<Pool>(); }

engine::SceneObject& AssertPoolExists() {
  engine::Ref<engine::SceneObject>& parent = ThePool().Parent;
  if (!parent) {
    parent = &engine::SceneObject::New("PoolParent");
    parent->SetActive(false);
  }
  return *parent;
}

bool IsThere(const engine::Ref<engine::Component>& component) {
  return component && !component->Object().IsDestroyed();
}

}  // namespace

engine::Component& ObjectPool::Retrieve(engine::SceneObject& parent, engine::Component& prefab, FindInCopy find) {
  AssertPoolExists();
  std::vector<engine::Ref<engine::Component>>& parked = ThePool().Parked.Find(prefab);
  if (!parked.empty()) {
    // Copied before the pop, which destroys the list's own reference. An instance destroyed while
    // parked is thereby dropped, and a fresh copy takes its place.
    const engine::Ref<engine::Component> instance = parked.back();
    parked.pop_back();
    if (IsThere(instance)) {
      // Told while still under the pool's parent, so it can prepare before it appears in its new
      // place.
      if (auto* poolable = dynamic_cast<IPoolable*>(instance.get())) poolable->OnRetrieveFromPool();
      instance->Object().SetParent(&parent);
      instance->GetTransform().SetLocalScale({1, 1, 1});
      return *instance;
    }
  }
  return find(GameObjectUtils::CopyWithScaleOne(prefab.Object(), parent));
}

void ObjectPool::Return(engine::Component& instance, const engine::Component& prefab) {
  if (!IsThere(&instance)) return;
  engine::SceneObject& pool = AssertPoolExists();
  // Likewise told before the move, while it is still where it was used.
  if (auto* poolable = dynamic_cast<IPoolable*>(&instance)) poolable->OnReturnToPool();
  instance.Object().SetParent(&pool);
  ThePool().Parked.Find(prefab).push_back(&instance);
}
