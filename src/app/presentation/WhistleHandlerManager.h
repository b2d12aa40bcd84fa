#pragma once
#include <cstdint>
#include <map>
#include <vector>

#include "app/presentation/Manager.h"

class WhistleHandlerBehaviour;
class WhistleSpawnerBehaviour;

/// Knows the places for whistles in each region that has a handler.
class WhistleHandlerManager : public Manager {
 public:
  using Spawners = std::vector<engine::Ref<WhistleSpawnerBehaviour>>;
  using Manager::Manager;

  void RegisterHandler(const WhistleHandlerBehaviour& handler);
  /// Only after the handler of its region.
  void RegisterSpawner(WhistleSpawnerBehaviour& spawner);
  Spawners GetEmptySpawners(std::int32_t regionId) const;
  void ClearSpawners(std::int32_t regionId);

 private:
  std::map<std::int32_t, Spawners> _regionSpawnerData;
};
