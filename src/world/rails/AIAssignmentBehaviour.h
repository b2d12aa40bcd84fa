#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/ITripTarget.h"

class NavigationPaths;
struct NavigationLocationPoint;

/// A place on the tracks that assignments name. It stands for the nearest point of the rail graph.
class AIAssignmentPointBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Only StopAndWaitForUser changes what a train does: at any other stop it halts shortly.
  enum class PointType { Spawn, Despawn, Split, Pause, StopAndWaitForUser, SpawnStopWaypoint, StopDespawnWaypoint };
  BOOST_DESCRIBE_NESTED_ENUM(PointType, Spawn, Despawn, Split, Pause, StopAndWaitForUser, SpawnStopWaypoint,
                             StopDespawnWaypoint)

  PointType Type = PointType::Spawn;
  std::int32_t AvailableFromPlayerLevel = 1;

  bool IsAvailable() const;
  bool WaitsForUser() const { return Type == PointType::StopAndWaitForUser; }

  BOOST_DESCRIBE_CLASS(AIAssignmentPointBehaviour, (), (Type, AvailableFromPlayerLevel), (), ())
};

/// A route that trains of a region can be given: where they appear, pass, stop and vanish.
class AIAssignmentBehaviour : public VornethBehavior<PresentationContext> {
 public:
  enum class ArrivalDepartureType { Unspecified, Arrival, Departure };
  BOOST_DESCRIBE_NESTED_ENUM(ArrivalDepartureType, Unspecified, Arrival, Departure)
  using Point = engine::Ref<AIAssignmentPointBehaviour>;
  using GraphPoints = std::vector<NavigationLocationPoint*>;
  static constexpr std::int32_t NoLocation = -1;

  TrainPurposeEnum Purpose = TrainPurposeEnum::None;
  ArrivalDepartureType ArrivalDeparture = ArrivalDepartureType::Unspecified;
  std::int32_t LocationId = NoLocation;  ///< of the place on the local map whose trains use it
  std::int32_t AvailableFromPlayerLevel = 1;
  Point SpawnPoint;
  std::vector<Point> SpawnStopWaypoints;
  Point SplitPoint;  ///< here a train chooses among the stops; without one it is given any of them at its start
  std::vector<Point> StopPoints;
  std::vector<Point> StopDespawnWaypoints;
  Point DespawnPoint;
  bool IsReservedForSpecialVehicles = false;  ///< the player's fleet keeps off it
  std::int32_t UsedCount = 0;                 ///< by the trains that are on it and have not left its stop

  /// Binds its points to the graph, once.
  void Init(const std::shared_ptr<NavigationPaths>& paths);
  void ResetInitializationFlag() { _paths.reset(); }

  // From Init on; none for a point that is not set.
  NavigationLocationPoint* Spawn() const { return _spawn; }
  const GraphPoints& SpawnStops() const { return _spawnStops; }
  NavigationLocationPoint* Split() const { return _split; }
  const GraphPoints& Stops() const { return _stops; }
  const GraphPoints& StopDespawns() const { return _stopDespawns; }
  NavigationLocationPoint* Despawn() const { return _despawn; }

  bool IsAvailable() const;
  bool NeedUserInteraction() const;
  /// A train has its only stop, where it may stand for as long as the player likes.
  bool IsOccupied() const { return UsedCount > 0 && !SplitPoint && NeedUserInteraction(); }
  bool Serves(ArrivalDepartureType direction) const {
    return ArrivalDeparture == direction || ArrivalDeparture == ArrivalDepartureType::Unspecified;
  }

 private:
  NavigationLocationPoint* Bind(const Point& point) const;
  GraphPoints Bind(const std::vector<Point>& points) const;

  std::shared_ptr<NavigationPaths> _paths;  ///< that it is bound to
  NavigationLocationPoint* _spawn = nullptr;
  GraphPoints _spawnStops;
  NavigationLocationPoint* _split = nullptr;
  GraphPoints _stops;
  GraphPoints _stopDespawns;
  NavigationLocationPoint* _despawn = nullptr;
  BOOST_DESCRIBE_CLASS(AIAssignmentBehaviour, (),
                       (Purpose, ArrivalDeparture, LocationId, AvailableFromPlayerLevel, SpawnPoint, SpawnStopWaypoints,
                        SplitPoint, StopPoints, StopDespawnWaypoints, DespawnPoint, IsReservedForSpecialVehicles),
                       (), ())
};

/// Opens the assignment beside it at the level at which the station gets that track.
class AIPlayerStationAssignmentAutoEnableBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::int32_t RailIndex = 0;

  void Awake() override;
  BOOST_DESCRIBE_CLASS(AIPlayerStationAssignmentAutoEnableBehaviour, (), (RailIndex), (), ())
};
