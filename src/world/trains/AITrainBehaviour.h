#pragma once
#include <optional>

#include "engine/core/Shared.h"
#include "engine/tasks/Task.h"
#include "world/rails/NavigationPath.h"
#include "world/trains/AITrainVehicleBehaviour.h"

class AITrainTask;
class AIWorldTrain;
class TrainManagerBehaviour;

/// A train in the world. It loads its vehicles, waits for free track, and runs along its path, keeping its distance to
/// the locks of the others. Positions are distances of its front from the path's start.
///
/// Its maker fills `VehiclesPrefabs`, calls Init, and gives it a route by Go or through `AiTask`. Its owner calls
/// BeforeDespawn before destroying it.
class AITrainBehaviour : public engine::Component {
 public:
  enum class State {
    WaitingForSpawn,
    WaitingForInstantiation,
    WaitingForStart,
    WaitingForFreeRail,
    Waiting,
    Running,
    ArrivedToNextStop,
    ArrivedToPathEnd,
    WaitingFinished,
  };
  /// Whether it runs on into the path's end until its vehicles stand in one place, as into a tunnel.
  enum class SqueezeAtEnd { No, Yes };
  enum class SlowdownAtEnd { No, Yes };
  using CargoState = AITrainVehicleBehaviour::CargoState;

  /// Within this distance of a stop or an obstacle it slows down.
  static constexpr float DecelerationDistance = 300;

  Shared<AITrainTask> AiTask;
  CargoState Cargo = CargoState::Hidden;
  bool Reverse = false;  ///< the locomotive pushes
  Shared<NavigationPath> Path;
  float NextStopFromPathStart = NoDistance;
  float WaitTime = 0;
  std::vector<std::string> VehiclesPrefabs;                           ///< asset keys, the locomotive first
  std::vector<engine::Ref<engine::SceneObject>> VehiclesGameObjects;  ///< one for each key, once it is loaded
  engine::Ref<AITrainLocomotiveBehaviour> Locomotive;
  engine::Ref<engine::SceneObject> HornAudioGameObject;

  /// Manager and world train may be none. `alignWithXAxis` keeps the bodies level on slopes.
  void Init(engine::Ref<TrainManagerBehaviour> trainManager, engine::Ref<AIWorldTrain> worldTrain,
            engine::Delegate<> onSpawnFinished = {}, std::optional<float> speedMultiplier = {},
            bool resumeAfterWaitFinished = false, bool alignWithXAxis = false);
  void Update() override;
  void BeforeDespawn();

  /// On a new path it stands just inside the start; without one it goes on from where it is.
  void Go(Shared<NavigationPath> path, float nextStopFromPathStart, bool reverse, SqueezeAtEnd squeezeAtEnd,
          std::string callerClassName);
  void Wait(float waitTime);
  void ResetFinalState();
  /// Moves a running train to where full speed would bring it to its next stop in that time.
  void ArriveToStopPoint(float arriveInTime);
  /// If it starts very soon, it starts as far on as leaves it this much time to run.
  void SimulateRemainingTime(float remainingTime, bool allowSpawnInCamera);
  void SetPosition(float newDistanceFromPathStart);
  void RelockPath();
  /// By one frame's worth.
  void AccelerateToMaxSpeed();
  void StopImmediately() { _currentTrainSpeed = 0; }
  void OverrideSpeed(float speed) { _currentTrainSpeed = speed; }

  /// One vehicle after the other, over `delay` seconds.
  void SwitchCargo(CargoState cargoState, float delay);
  void PlayTrainHornAudio();
  /// Shows or hides its vehicles.
  void SetActive(bool active);

  State CurrentState() const { return _state; }
  /// Before that it is seen nowhere.
  bool HasSetOut() const { return _state > State::WaitingForStart; }
  bool IsArrived() const { return IsArrivedToNextStop() || _state == State::ArrivedToPathEnd; }
  bool IsArrivedToNextStop() const { return _state == State::ArrivedToNextStop; }
  bool IsWaitingFinished() const { return _state == State::WaitingFinished; }
  float DistanceFromPathStart() const { return _distanceFromPathStart; }
  /// The seconds that it would take to brake to the least speed.
  float DecelerationTime() const;
  /// These two measure the models, whatever the scale of the track.
  float CalculateTrainLength() const;
  float CalculateMaxVehicleLength() const;
  /// The locomotive's; none until the vehicles are loaded.
  engine::Ref<engine::SceneObject> MainPivot() const { return Locomotive ? Locomotive->MainPivot() : nullptr; }

 private:
  struct SimulationRequest {
    double Time;
    float RemainingTime;
    bool AllowSpawnInCamera;
  };

  void Spawn();
  void LoadVehicle(std::size_t slot, const std::string& key, engine::Delegate<> failed);
  void LoadFallbackVehicle(std::size_t slot);
  void FinishSpawn();
  /// Takes the size that trains have on its path.
  void FitToPath();
  void InitAudioSources();
  void UpdateTrainRideSound();
  engine::Task<> SwitchCargoAsync(CargoState cargoState, float delayBetweenVehicles);

  void UpdateWaitingForStart();
  void UpdateWaitingForFreeRail();
  void UpdateWaiting();
  void UpdateRunning();
  void SlowDownWithin(float distance);
  void DoSimulationOfRemainingTime();
  float SimulatedAdvance(const SimulationRequest& request) const;
  float StartOutsideCameraView(float front, float rear) const;
  float CalculateDistanceToNearestCrossroads(float distanceToObstacle) const;
  float DistanceToNextStop() const;
  /// Where the first obstacle or the path's end lies.
  float FreeDistanceFrom(float position) const;
  /// Also decides the state after the move.
  float ClampMoveDistance(float move, float limit);
  void MoveTrain(float move);
  void JumpTo(float position);
  void PlaceVehicles();
  void UnlockPath();

  engine::Ref<AIWorldTrain> _worldTrain;
  engine::Ref<TrainManagerBehaviour> _trainManager;
  State _state = State::WaitingForSpawn;
  std::optional<NavigationPathLock> _pathLock;
  float _trainLength = 0;
  float _maxVehicleLength = 0;
  float _distanceFromPathStart = 0;
  SqueezeAtEnd _squeezeAtEnd = SqueezeAtEnd::No;
  bool _resumeAfterWaitFinished = false;
  bool _alignWithXAxis = false;
  bool _isCounted = false;  ///< among the manager's running trains
  float _maxMoveSpeed = 50;
  float _currentTrainSpeed = 0;
  std::optional<SimulationRequest> _simulation;
  engine::Delegate<> _onSpawnFinished;
  std::string _callerClassName;
  BOOST_DESCRIBE_CLASS(AITrainBehaviour, (), (), (), ())
};
