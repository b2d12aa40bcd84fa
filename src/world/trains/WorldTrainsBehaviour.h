#pragma once
#include "model/trains/TrainModel.h"
#include "world/trains/AIEvents.h"
#include "world/trains/AIWorldTrain.h"

/// Shows the player's trains in the world, and the special ones that others ask for. The screens with their train
/// managers lie below its object.
class WorldTrainsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static inline engine::Ref<WorldTrainsBehaviour> Instance;

  AIWorldTrain::TrainManagers TrainManagers;
  // The effects that vehicles put on themselves.
  engine::Ref<engine::SceneObject> SteamLocoSmokePrefab;
  engine::Ref<engine::SceneObject> DieselLocoSmokePrefab;
  engine::Ref<engine::SceneObject> SteamLocoSteamPrefab;
  engine::Ref<engine::SceneObject> ShipWavePrefab;
  engine::Ref<engine::SceneObject> ShipIcebreakPrefab;
  bool ClickableTrains = true;

  void Awake() override;
  void Start() override { SpawnDeserializedTrains(); }
  void Update() override;

  /// It gets its scene object in a later frame, when its screen is shown.
  void SpawnTrain(AITrainParameters parameters);
  /// A fast train of one of these kinds that runs through the station once.
  void SpawnWhistleTrain(const engine::Ref<AIAssignmentBehaviour>& customAssignment,
                         const std::vector<std::int32_t>& spawnableDefinitionIds);

  /// An empty train that is not the player's, on a trip to nowhere.
  static Shared<TrainData> CreateFakeTrainData(const Row<TrainDefinition>& definition, DateTime departure,
                                               DateTime arrival);

  /// The player may tap trains now.
  bool TakesTaps() const;
  /// The player's level opens it, and no train is on it.
  bool IsAssignmentFree(const AIAssignmentBehaviour& assignment) const;
  bool IsAnyAssignmentFree(std::int32_t regionId) const;
  /// The first one with this id, whether it has a scene object or not.
  engine::Ref<AIWorldTrain> FindAnyTrainById(std::int32_t instanceId) const;
  /// These two see only trains with a scene object.
  engine::Ref<AIWorldTrain> FindTrainById(std::int32_t instanceId) const;
  engine::Ref<AIWorldTrain> GetLastTrainOnTrip() const;
  engine::Ref<TrainManagerBehaviour> GetTrainManagerByRegionId(std::int32_t regionId) const;

 private:
  void RefreshTrainManagers();
  void SpawnDeserializedTrains();
  void SpawnTrain(const Shared<TrainData>& train, TrainSpawnType spawnType);
  engine::Ref<AIWorldTrain> FindTrain(const std::function<bool(const AIWorldTrain&)>& fits) const;
  /// Earlier trips of the train may still be about, but hold copies of its data.
  engine::Ref<AIWorldTrain> FindTrainWithDataOf(std::int32_t trainId) const;
  void Unload(const TrainData& train);

  void OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event);
  void OnTrainSentToDepo(const TrainModel::OnTrainSentToDepotEvent& event);
  void OnScreenChanged(const OnScreenChangedEvent& event);
  void OnTrainClicked(const AIEvents::OnVehicleClicked& event);
  void OnTrainWaitingForUnload(const AIEvents::OnVehicleWaitingForUnload& event);

  std::vector<std::unique_ptr<AIWorldTrain>> _worldTrains;
  DateTime _nextRound;  ///< of those without a scene object
  BOOST_DESCRIBE_CLASS(WorldTrainsBehaviour, (),
                       (SteamLocoSmokePrefab, DieselLocoSmokePrefab, SteamLocoSteamPrefab, ShipWavePrefab,
                        ShipIcebreakPrefab, ClickableTrains),
                       (), ())
};
