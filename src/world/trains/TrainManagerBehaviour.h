#pragma once
#include "world/rails/AIAssignmentBehaviour.h"

class AIWorldTrain;
class CameraBehaviour;
class NavigationManagerBehaviour;
struct TrainData;

/// The trains of one region: gives them their routes and limits how many run at once. It stands beside the region's
/// NavigationManagerBehaviour.
class TrainManagerBehaviour : public engine::Component {
 public:
  using Assignment = engine::Ref<AIAssignmentBehaviour>;
  using Direction = AIAssignmentBehaviour::ArrivalDepartureType;

  static constexpr std::int32_t StationRegionId = 0;
  // In units and seconds.
  static constexpr float DefaultMaxMoveSpeed = 50;
  static constexpr float RandomMaxSpeedAddition = 20;
  static constexpr float MinMoveSpeed = 2;
  static constexpr float Acceleration = 10;
  static constexpr float Deceleration = 4;
  static constexpr float DefaultDecelerationTime = (DefaultMaxMoveSpeed - MinMoveSpeed) / Deceleration;
  static constexpr float DefaultDecelerationDistance =
      (DefaultMaxMoveSpeed + MinMoveSpeed) / 2 * DefaultDecelerationTime;

  std::int32_t RegionId = StationRegionId;
  std::int32_t MaxSpawnedTrainsCount = 6;
  engine::Ref<CameraBehaviour> RegionCamera;  ///< when content names none, the nearest one in the tree
  bool AllowTrainRideFollow = true;
  std::vector<Assignment> AiAssignmentsBehaviour;  ///< when content names none, those below it in their order

  void Awake() override;
  void Update() override;

  /// The top speed of an ordinary train, or of one that is about `multiplier` times as fast.
  static float RandomMaxMoveSpeed(float multiplier = 1);
  engine::Ref<NavigationManagerBehaviour> NavigationManagerReadOnly() const { return _navigationManager; }
  bool CanSpawnTrain() const { return _spawnedTrainsCount < MaxSpawnedTrainsCount; }
  void IncSpawnedTrainsCount() { ++_spawnedTrainsCount; }
  void DecSpawnedTrainsCount() { _spawnedTrainsCount = std::max(_spawnedTrainsCount - 1, 0); }

  // Where nothing fits, these log an error and take what there is.
  /// The least used one that is not reserved.
  Assignment FindAIAssignment(Direction direction) const;
  /// The least used one.
  Assignment FindAIAssignment(std::int32_t locationId) const;
  /// Any of them.
  Assignment FindAIAssignment(TrainPurposeEnum purpose, Direction direction) const;

  /// With an AITrainBehaviour and a TrainInstanceBehaviour.
  engine::SceneObject& CreateTrainInstance(std::vector<std::string> vehicles, const TrainData& trainData,
                                           AIWorldTrain& worldTrain);
  /// Frees the track that vanished trains have held.
  void ClearNavigationCaches();
  /// Frees all track.
  void Debug_ClearNavigationCaches();

 private:
  std::vector<Assignment> Select(const std::function<bool(const AIAssignmentBehaviour&)>& fits) const;
  std::vector<Assignment> Fallbacks(const std::string& wanted, Direction direction) const;

  engine::Ref<NavigationManagerBehaviour> _navigationManager;
  std::int32_t _spawnedTrainsCount = 0;
  BOOST_DESCRIBE_CLASS(TrainManagerBehaviour, (),
                       (RegionId, MaxSpawnedTrainsCount, RegionCamera, AllowTrainRideFollow, AiAssignmentsBehaviour),
                       (), ())
};
