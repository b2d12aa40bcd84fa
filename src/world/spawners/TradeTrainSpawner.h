/*
 * Owns at most one trade train and passes spawning, updating and rerouting on to it.
 */
#pragma once
#include "world/spawners/TradeTrainRepresentation.h"
#include "world/spawners/TrainSpawnerBehaviour.h"

/// Runs the one train that meets the ships.
class TradeTrainSpawner : public TrainSpawnerBehaviour {
 public:
  // A locomotive and the wagon that goes with it; each spawn draws one pair at random.
  struct TrainWagonPair {
    std::string LocomotiveAssetName;
    std::string WagonAssetName;
    BOOST_DESCRIBE_CLASS(TrainWagonPair, (), (LocomotiveAssetName, WagonAssetName), (), ())
  };

  std::vector<TrainWagonPair> Trains;
  std::int32_t WagonCount = 0;

  void Update() override;
  /// It takes the place of the last one.
  void SpawnTrain(bool hasCargo, Names pathPoints, engine::Delegate<engine::Transform&> onSpawned,
                  engine::Delegate<> onClick);
  void SendSpawnedTrain(const std::string& from, const std::string& to);

 private:
  // Empty until the first SpawnTrain. Held by value, so it goes when the spawner does.
  std::optional<TradeTrainRepresentation> _customTrain;

  BOOST_DESCRIBE_CLASS(TradeTrainSpawner, (TrainSpawnerBehaviour), (Trains, WagonCount), (), ())
};
