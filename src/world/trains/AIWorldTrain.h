#pragma once
#include <map>

#include "app/screens/ScreenInitParameters.h"
#include "world/trains/AITrainParameters.h"
#include "world/trains/TrainAsyncLoader.h"

class AIScheduler;
class AITrainBehaviour;
class TrainManagerBehaviour;

/// Shows one trip in the world. The server's clock says where the train should be; it has a scene object only once the
/// screen of that place is shown.
class AIWorldTrain : public engine::Lived {
 public:
  enum class State {
    InitialDeserialized,
    InitialDispatched,
    StationDeparture,
    LocalMap,
    StationArrival,
    RunningToDepot,
    Final,
  };
  /// By region id.
  using TrainManagers = std::map<std::int32_t, engine::Ref<TrainManagerBehaviour>>;

  AIWorldTrain(PresentationContext& context, const TrainManagers& trainManagers, AITrainParameters parameters);
  ~AIWorldTrain() override;

  AITrainParameters Parameters;

  void UpdateWorldTrain(DateTime now);
  void OnScreenChanged(ScreenEnum screen);
  /// Ends its wait at the platform and sends it to the depot.
  void OnTrainUnloaded();
  /// Its train has come home and left again before this trip was over here: the data is that of the new trip now.
  void OnTrainSentAnew();
  void OnTrainClick();
  void OnTrainArrivedToUserInteractionPoint();
  void DestroyTrainInstance();
  void PlayTrainHornAudio(engine::SceneObject& target) const;

  State CurrentState() const { return _state; }
  bool IsFinalState() const { return _state == State::Final; }
  bool IsInitialState() const { return _state == State::InitialDeserialized || _state == State::InitialDispatched; }
  bool IsStationArrival() const { return _state == State::StationArrival; }
  bool IsRunningToDepot() const { return _state == State::RunningToDepot; }
  /// As long as it has a scene object.
  bool HasScheduler() const { return _scheduler != nullptr; }
  /// Also without a scene object.
  bool IsSchedulerFinished() const;
  bool HasAssignment(const AIAssignmentBehaviour* assignment) const;
  /// It leaves empty and comes back loaded.
  bool TrainBringsWares() const;

  PresentationContext& Context() const { return _context; }
  engine::Ref<engine::SceneObject> TrainInstance() const;
  /// Of its locomotive; none while that is not loaded.
  engine::Ref<engine::SceneObject> MainPivot() const;
  const Shared<::TrainData>& TrainData() const { return Parameters.TrainData; }
  const Shared<ITripTarget>& TripTarget() const { return Parameters.TripTarget; }
  std::int32_t InstanceId() const { return Parameters.InstanceId; }
  const Row<TrainDefinition>& Definition() const { return Parameters.Definition; }

 private:
  struct Phase {
    AIWorldTrain::State State;
    float Remaining;  ///< seconds; below 0 after the arrival
  };

  Phase CalculateDesiredStateFromSessionTime(DateTime now) const;
  /// Nobody waits for it.
  bool IsEmptyAndOver(Phase desired) const;
  std::int32_t RegionOf(State state) const;
  std::int32_t CalculateTrainManagerRegionId() const;
  bool IsShownOn(ScreenEnum screen, State state) const;
  AITrainVehicleBehaviour::CargoState CalculateCargoState() const;

  void UpdateState(DateTime now);
  void LeaveInitialState(Phase desired);
  void StayInCurrentState(Phase desired, bool isShown);
  void ChangeStateOnActiveScreen(Phase desired);
  void ChangeStateOnInactiveScreen(Phase desired, bool isShown);
  /// Without a scene object.
  void TakeState(State state);
  void UpdateTrainData(DateTime now);

  void CreateTrainInstance();
  engine::Ref<AIAssignmentBehaviour> FindAssignment(const TrainManagerBehaviour& manager) const;
  void SimulateRemainingTime(float remainingTime, bool allowSpawnInCamera);
  void CreateMarkerForTrainFromJob() const;

  const RouteVO _route;  ///< as it was sent
  State _state;
  PresentationContext& _context;
  const TrainManagers& _trainManagers;
  engine::Ref<AITrainBehaviour> _train;
  TrainAsyncLoader _trainAsyncLoader;
  std::unique_ptr<AIScheduler> _scheduler;  ///< as long as it has a scene object
  float _stationArrivalTimePerTrain;        ///< the last seconds of the trip, which it spends at the station
};
