/*
 * Runs a single trade train: SpawnTrain replaces it, Update drives it and SendSpawnedTrain
 * reroutes it. Before the first spawn the last two do nothing.
 */
#include "world/spawners/TradeTrainSpawner.h"

#include "engine/core/Random.h"

void TradeTrainSpawner::Update() {
  if (_customTrain) _customTrain->Update();
}

void TradeTrainSpawner::SpawnTrain(bool hasCargo, Names pathPoints, engine::Delegate<engine::Transform&> onSpawned,
                                   engine::Delegate<> onClick) {
  // The old train is despawned first, since emplace below destroys the object that represents it.
  if (_customTrain) _customTrain->Despawn();
  ClearNavigationCaches();
  // Trains must not be empty, or there is nothing to draw from.
  const TrainWagonPair& pair = engine::Random::Element(Trains);
  _customTrain.emplace(TrainRepresentation::Plan{.Locomotive = pair.LocomotiveAssetName,
                                                 .Wagons = {pair.WagonAssetName},
                                                 .WagonCount = WagonCount,
                                                 .Navigation = NavigationManager,
                                                 .Assignment = NextAssignment(),
                                                 .Parent = &Object(),
                                                 .HasCargo = hasCargo,
                                                 .PathPoints = std::move(pathPoints),
                                                 .OnSpawned = std::move(onSpawned),
                                                 .OnClick = std::move(onClick)});
}

void TradeTrainSpawner::SendSpawnedTrain(const std::string& from, const std::string& to) {
  if (_customTrain) _customTrain->Reroute(from, to);
}
