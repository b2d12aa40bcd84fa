/*
 * Keeps a list of spawners for each region. A handler creates its region's list, spawners join it,
 * and readers get a filtered copy.
 */
#include "app/presentation/WhistleHandlerManager.h"

#include <algorithm>

#include "world/whistles/WhistleHandlerBehaviour.h"
#include "world/whistles/WhistleSpawnerBehaviour.h"

void WhistleHandlerManager::RegisterHandler(const WhistleHandlerBehaviour& handler) {
  // A handler that registers again leaves the existing list untouched.
  _regionSpawnerData.try_emplace(handler.RegionId);
}

void WhistleHandlerManager::RegisterSpawner(WhistleSpawnerBehaviour& spawner) {
  const auto region = _regionSpawnerData.find(spawner.RegionId);
  if (region == _regionSpawnerData.end()) return;
  const engine::Ref<WhistleSpawnerBehaviour> added = &spawner;
  if (std::ranges::count(region->second, added) == 0) region->second.push_back(added);
}

WhistleHandlerManager::Spawners WhistleHandlerManager::GetEmptySpawners(std::int32_t regionId) const {
  const auto region = _regionSpawnerData.find(regionId);
  Spawners empty = region == _regionSpawnerData.end() ? Spawners() : region->second;
  // Works on the copy, so spawners that are gone or enabled remain in the stored list.
  std::erase_if(empty, [](const auto& spawner) { return !spawner || spawner->IsEnabled(); });
  return empty;
}

void WhistleHandlerManager::ClearSpawners(std::int32_t regionId) {
  // The region itself stays known, so spawners can register again without a new handler.
  if (const auto region = _regionSpawnerData.find(regionId); region != _regionSpawnerData.end()) region->second.clear();
}
