/*
 * Plays particle effects from templates found by name, with instances that come from a pool and go
 * back to it. Each running effect has an entry with its instance, its template and a number; a
 * timer, DestroyVfx or DestroyAll ends it. The overlay canvas has to be registered before
 * CreateVfxOverlay is called, which throws otherwise.
 */
#include "app/effects/VfxManager.h"

#include "app/presentation/AssetManager.h"
#include "engine/world/ParticleGraphic.h"
#include "utils/scene/ObjectPool.h"

VfxManager::Effect VfxManager::FindPrefab(const std::string& vfxId) {
  // Templates are loaded at the first request and kept for later ones.
  if (_vfxPrefabs.empty()) _vfxPrefabs = AssetManager::LoadPrefabGroup<engine::ParticleSystem>("UI/Vfx");
  for (const Effect& prefab : _vfxPrefabs) {
    if (prefab->Object().Name == vfxId) return prefab;
  }
  throw std::runtime_error("There was no particle system found named " + vfxId + " in the Resources/Vfx directory");
}

VfxManager::Effect VfxManager::CreateVfx(engine::Transform& parent, const std::string& vfxId, float lifeTime) {
  // Entries whose instance is gone are dropped here, since there is nothing left to give back.
  std::erase_if(_activeVfx, [](const ActiveEffect& active) { return !active.Instance; });
  const Effect prefab = FindPrefab(vfxId);
  const Effect instance = &ObjectPool::RetrieveInstanceFromPool(parent, prefab);
  _activeVfx.push_back({instance, prefab, ++_created});
  // The fraction is cut off: 2.7 ends the effect after 2 seconds. Zero or less sets no timer.
  if (lifeTime > 0) DestroyAfter(_created, std::trunc(lifeTime)).Forget();
  if (parent.AsRect() == nullptr) return instance;
  for (const Effect& system : instance->Object().GetComponentsInChildren<engine::ParticleSystem>()) {
    // A pooled instance may still have its graphic from an earlier use, so one is added only where
    // it is lacking.
    system->Object().GetOrAddComponent<engine::ParticleGraphic>();
  }
  instance->GetTransform().SetPosition(parent.Position());
  return instance;
}

VfxManager::Effect VfxManager::CreateVfxOverlay(engine::Vector2 position, const std::string& vfxId, float lifeTime) {
  if (!_overlayCanvas) throw std::runtime_error("Please register an overlay canvas first to VfxManager");
  const Effect instance = CreateVfx(_overlayCanvas->GetTransform(), vfxId, lifeTime);
  instance->GetTransform().SetPosition({position.x, position.y, 0});
  return instance;
}

void VfxManager::DestroyVfx(const Effect& instance) {
  const auto found = std::find_if(_activeVfx.begin(), _activeVfx.end(),
                                  [&](const ActiveEffect& active) { return active.Instance == instance; });
  // An effect that has already ended has no entry any more, so the pool does not get it back
  // twice.
  if (!instance || found == _activeVfx.end()) return;
  // A copy, because erasing the entry invalidates the iterator while both references are still
  // needed.
  const ActiveEffect ended = *found;
  _activeVfx.erase(found);
  ObjectPool::ReturnInstanceToPool(ended.Instance, ended.Prefab);
}

void VfxManager::DestroyAll() {
  // The list is emptied before the first instance goes back, so no entry is left for a timer to
  // find.
  for (const ActiveEffect& active : std::exchange(_activeVfx, {})) {
    ObjectPool::ReturnInstanceToPool(active.Instance, active.Prefab);
  }
}

engine::Task<> VfxManager::DestroyAfter(std::uint64_t number, float seconds) {
  const engine::Task<> waiting = engine::Delay(seconds);
  co_await waiting;
  // If use 5 was ended early and its instance now plays as use 6, the timer of 5 finds no entry
  // and leaves 6 running.
  const auto found = std::find_if(_activeVfx.begin(), _activeVfx.end(),
                                  [&](const ActiveEffect& active) { return active.Number == number; });
  if (found != _activeVfx.end()) DestroyVfx(found->Instance);
}
