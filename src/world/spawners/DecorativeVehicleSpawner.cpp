/*
 * Keeps a limited number of decorative vehicles running at random intervals. Update moves the
 * present ones on, drops the finished ones, and spawns another when the time has come and there is
 * room. Each spawn draws a vehicle and a route, and packs them with the shared driving settings
 * into a representation that this object owns.
 */
#include "world/spawners/DecorativeVehicleSpawner.h"

#include "engine/core/Random.h"
#include "engine/frame/Time.h"

// The first vehicle is due on the first Update after enabling, without a random wait.
void DecorativeVehicleSpawner::OnEnable() { _nextSpawn = engine::Time::Now(); }

void DecorativeVehicleSpawner::Update() {
  for (const auto& vehicle : _spawnedVehicles) vehicle->Update();
  std::erase_if(_spawnedVehicles, [](const auto& vehicle) { return vehicle->IsFinished(); });
  // While the limit is reached the due time is left alone, so once it has passed, a vehicle that
  // vanishes is replaced in the same frame.
  if (engine::Time::Now() < _nextSpawn || _spawnedVehicles.size() >= VehicleLimit) return;
  // Set before the spawn, so an empty vehicle list logs its error once per interval and not on
  // every frame.
  SetNextSpawn();
  SpawnVehicle();
}

void DecorativeVehicleSpawner::SetNextSpawn() {
  _nextSpawn = engine::Time::Now() + engine::Random::Range(RandomSpawnMinMaxInterval.x, RandomSpawnMinMaxInterval.y);
}

void DecorativeVehicleSpawner::TestPath() {
  const auto path = TrainRepresentation::FindPath(*NavigationManager, PathPoints, "DecorativeVehicleSpawner");
  if (path) Object().AddComponent<PathDebug>().Init(*path, DebugParameters);
}

const TrainSpawnerBehaviour::Names& DecorativeVehicleSpawner::DrawRoute() const {
  // Here -1 stands for the main route. With two additional routes the draw is -1, 0 or 1, which
  // relies on Range leaving out its upper bound; an index equal to the size would read past the
  // end.
  const int index = engine::Random::Range(-1, static_cast<int>(AdditionalPathPoints.size()));
  return index < 0 ? PathPoints : AdditionalPathPoints[index].PathPoints;
}

void DecorativeVehicleSpawner::SpawnVehicle(engine::Delegate<engine::Transform&> onSpawned,
                                            engine::Delegate<> onClick) {
  ClearNavigationCaches();
  if (SpawnableVehicles.empty())
    return Log::Error("Can not spawn. Need spawnable vehicles!", "DecorativeVehicleSpawner");
  const TrainWagonPair& pair = engine::Random::Element(SpawnableVehicles);
  // A pair without a wagon list falls back to its single wagon asset. The assignment component is
  // created on first use and then shared by the vehicles of this spawner.
  TrainRepresentation::Plan plan{.Locomotive = pair.VehicleAssetName,
                                 .Wagons = pair.Wagons.empty() ? Names{pair.WagonAssetName} : pair.Wagons,
                                 .WagonCount = pair.WagonCount,
                                 .Navigation = NavigationManager,
                                 .Assignment = &Object().GetOrAddComponent<AIAssignmentBehaviour>(),
                                 .Parent = &Object(),
                                 .HasCargo = pair.HasCargo,
                                 .PathPoints = DrawRoute(),
                                 .OnSpawned = std::move(onSpawned),
                                 .OnClick = std::move(onClick)};
  using Squeeze = AITrainBehaviour::SqueezeAtEnd;
  DecorativeVehicleRepresentation::Driving driving{.SpeedMultiplier = pair.SpeedMultiplier,
                                                   .StopDistances = StopDistances,
                                                   .StopDelay = TimeBeforeRestart,
                                                   .SqueezeAtEnd = DontSqueezeAtEnd ? Squeeze::No : Squeeze::Yes,
                                                   .AlignWithXAxis = AlignWithXAxis};
  _spawnedVehicles.push_back(std::make_unique<DecorativeVehicleRepresentation>(std::move(plan), std::move(driving)));
}
