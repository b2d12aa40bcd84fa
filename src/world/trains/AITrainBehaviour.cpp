/*
 * Runs one train along a path: loads its vehicles, waits for room, moves it frame by frame and
 * halts it for locks, crossings and ordered stops. Update lets the task go first and then acts on
 * the state, while Go and Wait set what the states read. Everything hangs on the distance of the
 * train's front from the path's start, which is kept in step with the lock that other trains look
 * for. The vehicles form a chain from the locomotive, and lengths, cargo and placement walk it.
 * Init has to come before the first Update, since it makes the task.
 */
#include "world/trains/AITrainBehaviour.h"

#include <fmt/format.h>

#include <algorithm>
#include <numbers>

#include "app/presentation/AssetManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Random.h"
#include "engine/world/Camera.h"
#include "world/camera/CameraBehaviour.h"
#include "world/trains/AITrainTask.h"
#include "world/trains/AIWorldTrain.h"
#include "world/trains/TrainAsyncLoader.h"
#include "world/trains/TrainManagerBehaviour.h"
#include "world/trains/TrainTestScene.h"

using engine::SceneObject;

namespace {

constexpr std::string_view Tag = "AITrainBehaviour";
/// Its lock reaches this far ahead, and it stops this far before an obstacle.
constexpr float SafeDistanceToObstacle = 60;
constexpr float DistanceToPointThreshold = 0.5f;
// Keeps the front a little beyond the safe distance, and lets a step back clear it.
constexpr float DistanceToObstacleThreshold = 0.1f;
constexpr float MaxTimeAfterSimulationRequestToTeleport = 0.7f;
constexpr float SafeSpawnDistance = 120;
constexpr float MaxAudioVolumeChangePerSecond = 1;

float RoomBefore(float obstacle) { return obstacle - DistanceToObstacleThreshold - SafeDistanceToObstacle; }
float EaseOutSine(float x) { return std::sin(x * std::numbers::pi_v<float> / 2); }

void InitAudioSource(SceneObject& target, float defaultVolume, bool playOnAwake) {
  auto& source = target.GetOrAddComponent<engine::AudioSource>();
  source.PlayOnAwake = playOnAwake;
  source.Loop = true;
  source.Volume = defaultVolume;
  source.Pitch = 1;
  source.SpatialBlend = 1;
  source.MinDistance = 10;
  source.MaxDistance = 1500;
}

}  // namespace

void AITrainBehaviour::Init(engine::Ref<TrainManagerBehaviour> trainManager, engine::Ref<AIWorldTrain> worldTrain,
                            engine::Delegate<> onSpawnFinished, std::optional<float> speedMultiplier,
                            bool resumeAfterWaitFinished, bool alignWithXAxis) {
  _trainManager = std::move(trainManager);
  _worldTrain = std::move(worldTrain);
  _onSpawnFinished = std::move(onSpawnFinished);
  _resumeAfterWaitFinished = resumeAfterWaitFinished;
  _alignWithXAxis = alignWithXAxis;
  _trainLength = _maxVehicleLength = 0;
  const float sceneFactor = TrainTestScene::Instance ? TrainTestScene::Instance->SpeedMultiplier : 1;
  _maxMoveSpeed =
      _worldTrain ? _worldTrain->Parameters.MaxMoveSpeed : TrainManagerBehaviour::RandomMaxMoveSpeed(sceneFactor);
  _maxMoveSpeed *= speedMultiplier.value_or(1);
  AiTask = MakeShared<AITrainTask>(_worldTrain, *this);
  Log::Debug("AITrain initialized: " + Object().Name);
}

void AITrainBehaviour::Update() {
  AiTask->UpdateTask();
  switch (_state) {
    case State::WaitingForSpawn: Spawn(); break;
    case State::WaitingForInstantiation:
      // A slot is empty until its vehicle has loaded, so one empty slot holds the whole train
      // back.
      if (std::ranges::count(VehiclesGameObjects, engine::Ref<SceneObject>()) == 0) FinishSpawn();
      break;
    case State::WaitingForStart: UpdateWaitingForStart(); break;
    case State::WaitingForFreeRail: UpdateWaitingForFreeRail(); break;
    case State::Waiting: UpdateWaiting(); break;
    case State::Running: UpdateRunning(); break;
    case State::ArrivedToNextStop:
    case State::ArrivedToPathEnd:
    case State::WaitingFinished: break;
  }
  UpdateTrainRideSound();
}

// Its vehicles

void AITrainBehaviour::Spawn() {
  Log::Debug("AITrain spawn started: " + Object().Name);
  _state = State::WaitingForInstantiation;
  // The slots exist before the first load, since the callbacks write by index.
  VehiclesGameObjects.assign(VehiclesPrefabs.size(), nullptr);
  for (std::size_t slot = 0; slot < VehiclesPrefabs.size(); ++slot) {
    LoadVehicle(slot, VehiclesPrefabs[slot], [this, slot] { LoadFallbackVehicle(slot); });
  }
}

void AITrainBehaviour::LoadVehicle(std::size_t slot, const std::string& key, engine::Delegate<> failed) {
  engine::Delegate<SceneObject&> loaded = [this, slot](SceneObject& vehicle) {
    vehicle.SetActive(false);
    VehiclesGameObjects[slot] = &vehicle;
  };
  AssetManager::InstantiateAddressableAsset(key, &Object(), std::move(loaded).OwnedBy(this),
                                            std::move(failed).OwnedBy(this));
}

void AITrainBehaviour::LoadFallbackVehicle(std::size_t slot) {
  const std::string key = VehiclesPrefabs[slot];
  const std::string fallback = slot == 0 ? TrainAsyncLoader::LocomotiveKey(GlobalConstants::FallbackLocomotiveAsset)
                                         : TrainAsyncLoader::WagonKey(GlobalConstants::FallbackWagonAsset);
  Log::Warning("Failed to instantiate vehicle: " + key);
  LoadVehicle(slot, fallback, [key, fallback] {
    Log::Error("Failed to instantiate vehicle '" + key + "' and also failed to instantiate fallback '" + fallback +
               "' !");
  });
}

void AITrainBehaviour::FinishSpawn() {
  Log::Debug("AITrain spawn finished: " + Object().Name);
  _state = State::WaitingForStart;
  engine::Ref<AITrainVehicleBehaviour> last;
  for (const auto& object : VehiclesGameObjects) {
    const auto vehicle = object->GetComponent<AITrainVehicleBehaviour>();
    if (last) last->NextVehicle = vehicle;
    last = vehicle;
  }
  if (last) Locomotive = VehiclesGameObjects.front()->GetComponent<AITrainLocomotiveBehaviour>();
  if (MainPivot()) InitAudioSources();
  SwitchCargo(Cargo, 0);
  _onSpawnFinished();
  // The lengths can be measured only now; a Go before this point found no locomotive and got 0.
  FitToPath();
}

void AITrainBehaviour::FitToPath() {
  const float scale = Path ? Path->Graph->VehicleScale : 1;
  GetTransform().SetLocalScale(engine::Vector3(scale));
  // Both lengths are in path units: vehicles of 20, 15 and 15 at a scale of 2 give a train of 100
  // and a longest vehicle of 40.
  _trainLength = CalculateTrainLength() * scale;
  _maxVehicleLength = CalculateMaxVehicleLength() * scale;
}

float AITrainBehaviour::CalculateTrainLength() const {
  float length = 0;
  for (engine::Ref<AITrainVehicleBehaviour> each = Locomotive; each; each = each->NextVehicle) length += each->Length;
  return length;
}

float AITrainBehaviour::CalculateMaxVehicleLength() const {
  float longest = 0;
  for (engine::Ref<AITrainVehicleBehaviour> each = Locomotive; each; each = each->NextVehicle) {
    longest = std::max(longest, each->Length);
  }
  return longest;
}

void AITrainBehaviour::SetActive(bool active) {
  for (const auto& vehicle : VehiclesGameObjects) {
    if (vehicle) vehicle->SetActive(active);
  }
}

void AITrainBehaviour::SwitchCargo(CargoState cargoState, float delay) {
  Cargo = cargoState;
  // The delay is split over the train: 3 seconds and 6 vehicles make steps of 0.5. Before the
  // vehicles are loaded just the state is kept, and FinishSpawn applies it.
  if (Locomotive) SwitchCargoAsync(cargoState, delay / static_cast<float>(VehiclesGameObjects.size())).Forget();
}

engine::Task<> AITrainBehaviour::SwitchCargoAsync(CargoState cargoState, float delayBetweenVehicles) {
  engine::Ref<AITrainVehicleBehaviour> vehicle = Locomotive;
  while (vehicle) {
    vehicle->SwitchCargo(cargoState);
    vehicle = vehicle->NextVehicle;
    if (delayBetweenVehicles == 0) continue;
    const engine::Task<> pause = engine::Delay(delayBetweenVehicles);
    co_await pause;
  }
}

void AITrainBehaviour::BeforeDespawn() {
  Log::Debug("AITrain despawn: " + Object().Name);
  UnlockPath();
  // The marks on the points where its paths began have outlasted their locks.
  if (Path) {
    for (NavigationLocationPoint& point : Path->Graph->LocationPoints) point.Unmark(this);
  }
  // Before Spawn there are no slots and nothing to release. Each slot is emptied as it is
  // released, so a second call cannot release it again.
  for (std::size_t i = 0; !VehiclesGameObjects.empty() && i < VehiclesPrefabs.size(); ++i) {
    if (i >= VehiclesGameObjects.size()) {
      Log::Error(fmt::format("Trying to access vehicle on index {} but there are only {} vehicle objects!", i,
                             VehiclesGameObjects.size()));
    } else if (VehiclesGameObjects[i]) {
      AssetManager::ReleaseAddressableInstance(std::exchange(VehiclesGameObjects[i], nullptr));
    } else {
      Log::Warning("Train vehicle '" + VehiclesPrefabs[i] + "' was not loaded yet, but train must be despawned!");
    }
  }
  // Only a train that was counted at its start is taken off, and only once.
  if (std::exchange(_isCounted, false) && _trainManager) _trainManager->DecSpawnedTrainsCount();
  // Its object lives until the end of the frame, in which it must not take a lock again.
  SetEnabled(false);
}

// Its sounds

void AITrainBehaviour::InitAudioSources() {
  HornAudioGameObject = &SceneObject::New("horn", MainPivot().get());
  InitAudioSource(*MainPivot(), 0, true);
  InitAudioSource(*HornAudioGameObject, 1, false);
}

void AITrainBehaviour::UpdateTrainRideSound() {
  const auto source = MainPivot() ? MainPivot()->GetComponent<engine::AudioSource>() : nullptr;
  if (!source) return;
  const bool isPastTheEnd = Path && _distanceFromPathStart >= Path->Length;
  // The volume aims at the share of top speed, and at 0 once the front is past the path's end. The
  // step per frame is capped, so a change from 0 to 0.6 takes 0.6 seconds instead of jumping.
  const float target = isPastTheEnd ? 0 : engine::Clamp01(_currentTrainSpeed / _maxMoveSpeed);
  const float most = engine::Time::FrameTime() * MaxAudioVolumeChangePerSecond;
  source->Volume += std::clamp(target - source->Volume, -most, most);
}

void AITrainBehaviour::PlayTrainHornAudio() { _worldTrain->PlayTrainHornAudio(*HornAudioGameObject); }

// Its orders

void AITrainBehaviour::Go(Shared<NavigationPath> path, float nextStopFromPathStart, bool reverse,
                          SqueezeAtEnd squeezeAtEnd, std::string callerClassName) {
  if (path) {
    const bool hadLock = _pathLock.has_value();
    // The lock belongs to the old path and has to go before Path is replaced.
    UnlockPath();
    Path = std::move(path);
    FitToPath();
    // Puts the rear at the start of the new path, which needs the length that FitToPath has just
    // scaled to the new graph.
    _distanceFromPathStart = _trainLength;
    if (hadLock) RelockPath();
  }
  NextStopFromPathStart = nextStopFromPathStart;
  Reverse = reverse;
  _squeezeAtEnd = squeezeAtEnd;
  _callerClassName = std::move(callerClassName);
  ResetFinalState();
}

void AITrainBehaviour::Wait(float waitTime) {
  WaitTime = waitTime;
  // One that has not started yet begins with the wait.
  if (HasSetOut()) _state = State::Waiting;
}

void AITrainBehaviour::ResetFinalState() {
  if (IsArrived() || IsWaitingFinished()) _state = State::WaitingForFreeRail;
}

void AITrainBehaviour::ArriveToStopPoint(float arriveInTime) {
  // Backs off from the stop by the way covered at top speed: a stop at 1000, a speed of 50 and 4
  // seconds give 800. SetPosition may still limit it.
  if (NextStopFromPathStart != NoDistance) SetPosition(NextStopFromPathStart - _maxMoveSpeed * arriveInTime);
}

void AITrainBehaviour::SimulateRemainingTime(float remainingTime, bool allowSpawnInCamera) {
  _simulation = {engine::Time::Now(), remainingTime, allowSpawnInCamera};
}

void AITrainBehaviour::SetPosition(float position) {
  // Before the spawn the call only starts the loading, and the position is dropped.
  if (_state == State::WaitingForSpawn) return Spawn();
  if (_state != State::Running) return;
  const float furthest = std::min(FreeDistanceFrom(0), std::max(NextStopFromPathStart, 0.0f));
  // The lower bound wins: if the free way ends before it, the front is still put one longest
  // vehicle in. std::clamp would not do, as it needs its bounds in order.
  JumpTo(position < _maxVehicleLength ? _maxVehicleLength : std::min(position, furthest));
}

// Its movement

void AITrainBehaviour::UpdateWaitingForStart() {
  if (_trainManager && !_trainManager->CanSpawnTrain()) return;
  if (!Path) {
    Log::Error("Path is NULL, Path set from from " + _callerClassName + " using Go, destroying vehicle!", Tag);
    return Object().Destroy();
  }
  // A train of 100 needs the nearest lock of another at least 280 ahead: its own length, 60 for
  // the reach of its lock and 120 to spare.
  if (Path->DistanceToNearestLockForward(0, this) < _trainLength + SafeDistanceToObstacle + SafeSpawnDistance) return;
  if (!Locomotive) return Log::Error("Locomotive is NULL", Tag);

  if (_trainManager) _trainManager->IncSpawnedTrainsCount();
  _isCounted = true;
  // Takes the train's first lock, with the front far enough in for the longest vehicle.
  JumpTo(_maxVehicleLength);
  // Has to precede the simulation, whose request counts only for a train that is Running.
  _state = WaitTime > 0 ? State::Waiting : State::Running;
  DoSimulationOfRemainingTime();
  // Placed before it is shown, so that the vehicles are not seen elsewhere first.
  PlaceVehicles();
  SetActive(true);
}

void AITrainBehaviour::UpdateWaitingForFreeRail() {
  const float obstacle = Path->DistanceToNearestLockForward(_distanceFromPathStart, this);
  const float room = RoomBefore(std::min(obstacle, CalculateDistanceToNearestCrossroads(obstacle)));
  // Asks for a full braking distance, not just any room, so the train does not creep forward and
  // halt again at once.
  if (room >= TrainManagerBehaviour::DefaultDecelerationDistance) _state = State::Running;
}

void AITrainBehaviour::UpdateWaiting() {
  WaitTime -= engine::Time::FrameTime();
  if (WaitTime > 0) return;
  WaitTime = 0;
  _state = _resumeAfterWaitFinished ? State::Running : State::WaitingFinished;
}

void AITrainBehaviour::UpdateRunning() {
  const float obstacle = Path->DistanceToNearestLockForward(_distanceFromPathStart, this);
  float crossroads = CalculateDistanceToNearestCrossroads(obstacle);
  if (crossroads < SafeDistanceToObstacle) {  // too late to stop before it
    // Dropping the points it can no longer stop for keeps the next frames from braking for them.
    Path->RemoveCrossroadPointsBefore(_distanceFromPathStart + SafeDistanceToObstacle);
    crossroads = NoDistance;
  }
  const float limit = std::min(RoomBefore(std::min(obstacle, crossroads)), DistanceToNextStop());

  if (limit >= DecelerationDistance) {
    AccelerateToMaxSpeed();
  } else {
    SlowDownWithin(limit);
  }
  const float move = ClampMoveDistance(engine::Time::FrameTime() * _currentTrainSpeed, limit);
  // ClampMoveDistance may have ended the run; the last bit of movement is still carried out below.
  if (_state != State::Running) StopImmediately();
  MoveTrain(move);
}

void AITrainBehaviour::AccelerateToMaxSpeed() {
  const float gain = TrainManagerBehaviour::Acceleration * engine::Time::FrameTime();
  _currentTrainSpeed = std::min(_currentTrainSpeed + gain, _maxMoveSpeed);
}

void AITrainBehaviour::SlowDownWithin(float distance) {
  const float target =
      engine::Lerp(TrainManagerBehaviour::MinMoveSpeed, _maxMoveSpeed, EaseOutSine(distance / DecelerationDistance));
  _currentTrainSpeed = engine::Lerp(_currentTrainSpeed, target, engine::Time::FrameTime());
}

float AITrainBehaviour::DecelerationTime() const {
  return (_currentTrainSpeed - TrainManagerBehaviour::MinMoveSpeed) / TrainManagerBehaviour::Deceleration;
}

// A train keeps clear of a busy crossing when it would have to stop on it.
float AITrainBehaviour::CalculateDistanceToNearestCrossroads(float distanceToObstacle) const {
  const auto next = Path->GetNextCrossroadPoint(_distanceFromPathStart);
  if (!next) return NoDistance;
  const float distance = next->DistanceFromPathStart - _distanceFromPathStart;
  const bool isFar = distance > TrainManagerBehaviour::DefaultDecelerationDistance + SafeDistanceToObstacle;
  // Behind the crossing there must be room for the train and the safe distance. With a length of
  // 100, a crossing 150 ahead and a lock at 320, 170 is more than 160 and the crossing is ignored;
  // with the lock at 300 it counts if the point can jam.
  const bool fitsBehind = distanceToObstacle - distance > _trainLength + SafeDistanceToObstacle;
  return isFar || fitsBehind || !next->Point->IsPotentialJamPoint() ? NoDistance : distance;
}

float AITrainBehaviour::DistanceToNextStop() const {
  return std::max(NextStopFromPathStart - _distanceFromPathStart, 0.0f);
}

float AITrainBehaviour::FreeDistanceFrom(float position) const {
  return std::min(Path->DistanceToNearestLockForward(position, this), Path->Length - position);
}

float AITrainBehaviour::ClampMoveDistance(float move, float limit) {
  // The stop is tested before obstacle and end. With a stop at 1000, a front at 998.8 and a move
  // of 0.8, the 999.6 to be reached is past 999.5, so the train has arrived and stays at 998.8.
  if (_distanceFromPathStart + move >= NextStopFromPathStart - DistanceToPointThreshold) {
    _state = State::ArrivedToNextStop;
    return 0;
  }
  if (move > limit) {
    _state = State::WaitingForFreeRail;
    // A train that is too close steps back: a lock 55.1 ahead gives a limit of -5 and a move of
    // -5.1, which leaves the lock 60.2 away.
    return limit < 0 ? limit - DistanceToObstacleThreshold : 0;
  }
  // A squeezing train runs its front past the end: with a path of 500, a length of 100 and a
  // longest vehicle of 20 the run ends at 580.
  const float end = Path->Length + (_squeezeAtEnd == SqueezeAtEnd::Yes ? _trainLength - _maxVehicleLength : 0);
  if (_distanceFromPathStart + move < end) return move;
  _state = State::ArrivedToPathEnd;
  return end - _distanceFromPathStart;
}

void AITrainBehaviour::MoveTrain(float move) {
  _distanceFromPathStart += move;
  // The lock is shifted along with a forward move, while a step back takes a new one.
  if (move > 0) Path->MoveLock(*_pathLock, move);
  if (move < 0) RelockPath();
  PlaceVehicles();
  Locomotive->StartVehiclesChainAnimation();
}

void AITrainBehaviour::JumpTo(float position) {
  _distanceFromPathStart = position;
  // A jump sets top speed too, so the train appears in full motion.
  _currentTrainSpeed = _maxMoveSpeed;
  RelockPath();
}

void AITrainBehaviour::PlaceVehicles() {
  // In reverse the chain is laid out from the other end: a front at 300 and a length of 100 give
  // 200.
  const float offset = _distanceFromPathStart - (Reverse ? _trainLength : 0);
  Locomotive->UpdateVehiclesChainTransformation(*Path, offset, Reverse, _alignWithXAxis);
}

void AITrainBehaviour::RelockPath() {
  UnlockPath();
  // A front at 300, a length of 100 and a tail clearance of 10 lock the path from 190 to 360. The
  // old lock goes first, so the train holds one at most.
  const float rear = _distanceFromPathStart - _trainLength - Path->Graph->TailClearance;
  _pathLock = Path->Lock(rear, _distanceFromPathStart + SafeDistanceToObstacle, this);
}

void AITrainBehaviour::UnlockPath() {
  if (_pathLock) Path->Unlock(*_pathLock);
  _pathLock.reset();
}

void AITrainBehaviour::DoSimulationOfRemainingTime() {
  const std::optional<SimulationRequest> request = std::exchange(_simulation, std::nullopt);
  if (request && _state == State::Running &&
      engine::Time::Now() - request->Time <= MaxTimeAfterSimulationRequestToTeleport) {
    JumpTo(_distanceFromPathStart + SimulatedAdvance(*request));
  } else if (_worldTrain && _worldTrain->Parameters.SpawnCloseToCamera) {
    JumpTo(_distanceFromPathStart + StartOutsideCameraView(_trainLength, 0));
  }
}

float AITrainBehaviour::SimulatedAdvance(const SimulationRequest& request) const {
  const auto passed = static_cast<float>(engine::Time::Now() - request.Time);
  const float remaining = std::max(request.RemainingTime - passed, 0.0f) + 1;
  const float room = std::min(FreeDistanceFrom(_distanceFromPathStart), DistanceToNextStop()) - SafeDistanceToObstacle;
  const bool isArriving = _worldTrain && _worldTrain->IsStationArrival();
  // Finds the start from which the rest of the way lasts the remaining time plus one second: 1000
  // free leaves a room of 940, and 10 seconds at a speed of 50 need 550, so the train moves 390
  // ahead.
  float advance = room - remaining * _maxMoveSpeed;
  if (advance < 0) {  // it has more time than its route takes
    const bool isAtStation = isArriving || (_worldTrain && _worldTrain->IsRunningToDepot());
    // A train bound for the station or the depot keeps its place and its full way; another one may
    // turn up anywhere in the room.
    advance = isAtStation ? 0 : engine::Random::Range(0.0f, std::max(room, 0.0f));
  }
  if (request.AllowSpawnInCamera || isArriving) return advance;
  const float front = _distanceFromPathStart + advance;
  // The camera test gives a position, so the present one is subtracted; a point behind the train
  // counts as 0.
  return std::max(StartOutsideCameraView(front, front - _trainLength) - _distanceFromPathStart, 0.0f);
}

float AITrainBehaviour::StartOutsideCameraView(float front, float rear) const {
  if (!_trainManager || !_trainManager->RegionCamera) return front;
  return Path->FindTrainStartOutsideCameraView(_trainManager->RegionCamera->Camera()->FrustumPlanes(), front, rear);
}
