#pragma once
#include "world/spawners/DecorativeVehicleRepresentation.h"
#include "world/spawners/PathDebug.h"
#include "world/spawners/TrainSpawnerBehaviour.h"

/// Every now and then sends a train along one of its routes, just for the look of it.
class DecorativeVehicleSpawner : public TrainSpawnerBehaviour {
 public:
  static constexpr std::size_t VehicleLimit = 8;

  struct TrainWagonPair {
    std::string VehicleAssetName;
    std::string WagonAssetName;  ///< when there are no `Wagons`
    Names Wagons;
    std::int32_t WagonCount = 0;  ///< how often they are repeated
    bool HasCargo = false;
    float SpeedMultiplier = 1;
    BOOST_DESCRIBE_CLASS(TrainWagonPair, (),
                         (VehicleAssetName, WagonAssetName, Wagons, WagonCount, HasCargo, SpeedMultiplier), (), ())
  };
  struct PathPointCollection {
    Names PathPoints;
    BOOST_DESCRIBE_CLASS(PathPointCollection, (), (PathPoints), (), ())
  };

  std::vector<TrainWagonPair> SpawnableVehicles;
  Names PathPoints;
  std::vector<PathPointCollection> AdditionalPathPoints;
  bool DontSqueezeAtEnd = false;
  engine::Vector2 RandomSpawnMinMaxInterval{0, 0};  ///< in seconds
  std::vector<float> StopDistances;
  float TimeBeforeRestart = 0;  ///< seconds at each stop
  bool AlignWithXAxis = false;
  PathDebugParameters DebugParameters;

  void OnEnable() override;
  void Update() override;
  /// Now, whatever the interval and the limit say.
  void SpawnVehicle(engine::Delegate<engine::Transform&> onSpawned = {}, engine::Delegate<> onClick = {});
  void SetNextSpawn();
  /// For those who lay its route: lets a marker run along it.
  void TestPath();

 private:
  const Names& DrawRoute() const;

  double _nextSpawn = 0;
  std::vector<std::unique_ptr<DecorativeVehicleRepresentation>> _spawnedVehicles;

  BOOST_DESCRIBE_CLASS(DecorativeVehicleSpawner, (TrainSpawnerBehaviour),
                       (SpawnableVehicles, PathPoints, AdditionalPathPoints, DontSqueezeAtEnd,
                        RandomSpawnMinMaxInterval, StopDistances, TimeBeforeRestart, AlignWithXAxis, DebugParameters,
                        TestPath),
                       (), ())
};
