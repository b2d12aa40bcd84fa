/*
 * Keeps a train's state in step with its trip's times and gives it a scene object while its screen
 * is shown. Each update works out the state that the clock asks for and compares it with the
 * current one; a route under way before the player's eyes may finish first. Creating an instance
 * picks the manager and assignment by state, then makes the train and a scheduler that drives it.
 * Both go together when the state changes. At the platform the scheduler waits for the player, and
 * unloading sends the train on to the depot.
 */
#include "world/trains/AIWorldTrain.h"

#include <fmt/format.h>

#include "app/audio/SoundManager.h"
#include "app/effects/MarkerManager.h"
#include "app/screens/ScreenManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/jobs/JobModel.h"
#include "ui/framework/game/markers/map/TrainFromJobMarkerBehaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/station/TrainInstanceBehaviour.h"
#include "world/trains/AIEvents.h"
#include "world/trains/AIScheduler.h"
#include "world/trains/TrainManagerBehaviour.h"

namespace {

using State = AIWorldTrain::State;
using CargoState = AITrainVehicleBehaviour::CargoState;
using Direction = TrainManagerBehaviour::Direction;

constexpr std::int32_t NoRegion = -1;
// In seconds.
constexpr float StationArrivalTime = 12;
constexpr float ArrivalTimeTolerance = 4;  ///< more for the slowest trains
constexpr float SkipTimeToEndOnLocalMap = 5;
constexpr float AutoHornAfterDistanceFromSpawn = 1000;

// Every state but LocalMap counts as the station, the initial and final ones included.
ScreenEnum CalculateScreenEnum(State state) {
  return state == State::LocalMap ? ScreenEnum::LocalMap : ScreenEnum::Station;
}

Direction CalculateArrivalDeparture(State state) {
  // A train bound for the depot is still on its arrival route, so it looks for the same kind of
  // assignment.
  if (state == State::StationArrival || state == State::RunningToDepot) return Direction::Arrival;
  return state == State::StationDeparture ? Direction::Departure : Direction::Unspecified;
}

/// The session's purpose, put right where it does not fit the load.
TrainPurposeEnum CalculateSafeTrainPurpose(const TrainData& train) {
  const TrainPurposeEnum purpose = train.Session->Purpose();
  const bool needsLoad = purpose == TrainPurposeEnum::Cargo || purpose == TrainPurposeEnum::People;
  // An empty train marked Cargo or People counts as Job, and a loaded one marked Job counts as
  // Cargo. Event stays as it is either way.
  if (train.IsEmpty()) return needsLoad ? TrainPurposeEnum::Job : purpose;
  return needsLoad || purpose == TrainPurposeEnum::Event ? purpose : TrainPurposeEnum::Cargo;
}

Shared<TrainData> CreateFakeTrainDataClone(const TrainData& train) {
  const auto session = MakeShared<TrainSessionData>(*train.Session);
  // An id of 0 marks the copy as none of the player's trains, and UpdateTrainData uses it to copy
  // only once. The session is copied, so later changes to the player's own do not reach it.
  session->InstanceId = 0;
  return MakeShared<TrainData>(session, train.Definition);
}

}  // namespace

AIWorldTrain::AIWorldTrain(PresentationContext& context, const TrainManagers& trainManagers,
                           AITrainParameters parameters)
    : Parameters(std::move(parameters)),
      _route(TrainData()->Route()),
      _state(Parameters.SpawnType == TrainSpawnType::Dispatched ? State::InitialDispatched
                                                                : State::InitialDeserialized),
      _context(context),
      _trainManagers(trainManagers) {
  const float speedShare = (Parameters.MaxMoveSpeed - TrainManagerBehaviour::DefaultMaxMoveSpeed) /
                           TrainManagerBehaviour::RandomMaxSpeedAddition;
  // Slow trains get more time to come in. At the default speed or below the share is 0 and this
  // gives 16 seconds; halfway through the random addition it gives 14, and from the full addition
  // on 12.
  _stationArrivalTimePerTrain = StationArrivalTime + ArrivalTimeTolerance * engine::Clamp01(1 - speedShare);
  _trainAsyncLoader.InitVehicleResources(Definition()->AssetName, Parameters.CustomWagons);
}

AIWorldTrain::~AIWorldTrain() = default;

// Having no scheduler counts as finished, so a train without an instance is free to change its
// state.
bool AIWorldTrain::IsSchedulerFinished() const { return !_scheduler || _scheduler->IsFinished(); }

bool AIWorldTrain::HasAssignment(const AIAssignmentBehaviour* assignment) const {
  return _scheduler && _scheduler->HasAssignment(assignment);
}

bool AIWorldTrain::TrainBringsWares() const {
  if (TripTarget()) return TripTarget()->GetTrainPurpose() == TrainPurposeEnum::Cargo;
  return TrainData()->Session->Purpose() == TrainPurposeEnum::Event;
}

engine::Ref<engine::SceneObject> AIWorldTrain::TrainInstance() const { return _train ? &_train->Object() : nullptr; }

engine::Ref<engine::SceneObject> AIWorldTrain::MainPivot() const { return _train ? _train->MainPivot() : nullptr; }

// Where it should be

AIWorldTrain::Phase AIWorldTrain::CalculateDesiredStateFromSessionTime(DateTime now) const {
  // These states do not follow the clock, which could otherwise call a train back from the depot
  // run. Their remaining time is 0.
  if (IsRunningToDepot() || IsFinalState()) return {_state, 0};
  const RouteVO& route = TrainData()->Route();
  const auto trip = static_cast<float>((route.ArrivalTime - route.DepartureTime).TotalSeconds());
  const auto elapsed = static_cast<float>((now - route.DepartureTime).TotalSeconds());
  const float untilStation = trip - _stationArrivalTimePerTrain;
  // With a trip of 100 seconds and 12 for the arrival, 30 seconds after departure give LocalMap
  // with 58 left, 90 give the arrival with 10 left, and 110 give -10. Asking for the arrival first
  // lets a trip shorter than its arrival time skip the map.
  if (untilStation < elapsed) {
    return {Parameters.IgnoreStopPoints ? State::RunningToDepot : State::StationArrival, trip - elapsed};
  }
  if (elapsed < 0) return {State::StationDeparture, -elapsed};
  return {State::LocalMap, untilStation - elapsed};
}

std::int32_t AIWorldTrain::RegionOf(State state) const {
  return state == State::LocalMap && TripTarget() ? TripTarget()->RegionId() : NoRegion;
}

bool AIWorldTrain::IsShownOn(ScreenEnum screen, State state) const {
  if (screen != CalculateScreenEnum(state)) return false;
  if (screen != ScreenEnum::LocalMap) return true;
  const auto localMap = _context.ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  // All regions share the local map screen, so the active region decides as well.
  return RegionOf(state) == (localMap ? localMap->ActiveRegionId() : NoRegion);
}

bool AIWorldTrain::IsEmptyAndOver(Phase desired) const {
  // Remaining time is negative only after the arrival time; the depot run's 0 does not count as
  // over.
  return CalculateSafeTrainPurpose(*TrainData()) == TrainPurposeEnum::Job && desired.Remaining < 0;
}

void AIWorldTrain::UpdateWorldTrain(DateTime now) {
  if (IsFinalState()) return;
  if (!_train) _scheduler.reset();  // it has gone with its region
  UpdateState(now);
  UpdateTrainData(now);
  // Checked anew, because UpdateState may have removed the scheduler or made another.
  if (_scheduler) _scheduler->UpdateScheduler(_context.ServerTime());
}

void AIWorldTrain::UpdateState(DateTime now) {
  const ScreenEnum screen = _context.ScreenManager->ActiveScreen();
  const Phase desired = CalculateDesiredStateFromSessionTime(now);
  const bool isDesiredShown = IsShownOn(screen, desired.State);
  if (IsInitialState()) {
    // Until its screen is shown the train stays in its initial state, however far the clock has
    // moved on.
    if (isDesiredShown) LeaveInitialState(desired);
  } else if (desired.State == _state) {
    StayInCurrentState(desired, isDesiredShown);
  } else if (IsShownOn(screen, _state)) {
    ChangeStateOnActiveScreen(desired);
  } else {
    ChangeStateOnInactiveScreen(desired, isDesiredShown);
  }
}

void AIWorldTrain::LeaveInitialState(Phase desired) {
  // Read before the state is overwritten. Only a deserialized train is moved along its route; a
  // dispatched one starts at its beginning.
  const bool isUnderWay = _state == State::InitialDeserialized;
  _state = desired.State;
  CreateTrainInstance();
  if (isUnderWay) SimulateRemainingTime(desired.Remaining, true);
}

void AIWorldTrain::StayInCurrentState(Phase desired, bool isShown) {
  if (!IsSchedulerFinished()) {
    // A route under way is left alone, with one exception: a train that waits for the player's tap
    // although its load is already gone.
    if (!IsStationArrival() || !_scheduler->IsWaitingFroUserInteraction() || !TrainData()->IsEmpty()) return;
    Log::Debug("Train waiting for user interaction is already unloaded!");
    OnTrainUnloaded();
  } else if (IsRunningToDepot() || (IsStationArrival() && IsEmptyAndOver(desired))) {
    TakeState(State::Final);
  } else if (isShown && (desired.Remaining > SkipTimeToEndOnLocalMap || IsStationArrival())) {
    // The finished route is run again. For an arrival this is also the retry after
    // CreateTrainInstance found the platform occupied, so it is made even when no time remains.
    DestroyTrainInstance();
    CreateTrainInstance();
  }
}

// Before the player's eyes it ends its route first, once it is on it.
void AIWorldTrain::ChangeStateOnActiveScreen(Phase desired) {
  // An unfinished scheduler means that there is a train to ask, since UpdateWorldTrain has already
  // dropped the scheduler of a lost one.
  if (IsSchedulerFinished() || !_train->HasSetOut()) TakeState(desired.State);
}

void AIWorldTrain::ChangeStateOnInactiveScreen(Phase desired, bool isShown) {
  TakeState(desired.State);
  const bool isAtStation = CalculateScreenEnum(_state) == ScreenEnum::Station;
  // On the local map a train with 5 seconds or less to go is not made any more.
  if (!isShown || (!isAtStation && desired.Remaining <= SkipTimeToEndOnLocalMap)) return;
  CreateTrainInstance();
  // The train comes into view late, so it is moved to fit the time left, but may not appear within
  // the camera's view.
  if (isAtStation) SimulateRemainingTime(desired.Remaining, false);
}

void AIWorldTrain::TakeState(State state) {
  // The old instance belongs to the old state's assignment and cannot be kept. Callers that want a
  // new one create it afterwards, when the new state is set.
  DestroyTrainInstance();
  _state = state;
}

void AIWorldTrain::OnScreenChanged(ScreenEnum screen) {
  if (IsFinalState()) return;
  // A depot run has nothing left to do for the player, so it ends with the change of screen.
  if (IsRunningToDepot()) return TakeState(State::Final);
  const Phase desired = CalculateDesiredStateFromSessionTime(_context.MotionTime());
  if (IsEmptyAndOver(desired)) return TakeState(State::Final);
  if (!IsShownOn(screen, desired.State)) {
    // The old state would be shown on this screen although its time is over, so it gives way
    // without a new instance.
    if (IsShownOn(screen, _state)) TakeState(desired.State);
    return;
  }
  // Compared before TakeState overwrites the old state. The station has no region, so going
  // between station and map counts as a change.
  const bool changesRegion = RegionOf(desired.State) != RegionOf(_state);
  if (!changesRegion && _train && !IsSchedulerFinished()) return;
  TakeState(desired.State);
  CreateTrainInstance();
  if (changesRegion) SimulateRemainingTime(desired.Remaining, true);
}

// It keeps a copy of its finished trip, since the player may send the train anew.
void AIWorldTrain::UpdateTrainData(DateTime now) {
  const ::TrainData& train = *TrainData();
  // Loaded trains keep the player's data, which the unloading still needs, and a copy with id 0 is
  // not copied again.
  if (IsFinalState() || !train.IsEmpty() || train.Session->InstanceId == 0) return;
  if (now > train.GetArrivalTime()) Parameters.TrainData = CreateFakeTrainDataClone(train);
}

void AIWorldTrain::OnTrainSentAnew() {
  Parameters.TrainData = CreateFakeTrainDataClone(*TrainData());
  TrainSessionData& trip = *Parameters.TrainData->Session;
  trip.TrainLoad = ArticleVO::Empty;
  trip.Route = _route;
  // The route is the one kept since construction, as the session may already hold the next trip.
  // With an arrival at 12:00 and a server time of 11:50 it ends at 11:50, so the old trip counts
  // as over at once.
  trip.Route.ArrivalTime = std::min(_route.ArrivalTime, _context.ServerTime());
}

// Its scene object

std::int32_t AIWorldTrain::CalculateTrainManagerRegionId() const {
  // Outside the local map the train belongs to the station's manager.
  return RegionOf(_state) == NoRegion ? TrainManagerBehaviour::StationRegionId : RegionOf(_state);
}

void AIWorldTrain::CreateTrainInstance() {
  const std::int32_t regionId = CalculateTrainManagerRegionId();
  const auto found = _trainManagers.find(regionId);
  if (found == _trainManagers.end() || !found->second) {
    return Log::Error(fmt::format("There is no TrainManagerBehaviour component with region id: {}", regionId),
                      "AIWorldTrain");
  }
  TrainManagerBehaviour& manager = *found->second;
  const engine::Ref<AIAssignmentBehaviour> assignment = FindAssignment(manager);
  if (!assignment) return Log::Error("Train assignmentBehaviour not found!");
  // Behind the one that stands there it would be in the way of those whose platforms are free.
  if (IsStationArrival() && assignment->IsOccupied()) return;
  NavigationManagerBehaviour& navigation = *manager.NavigationManagerReadOnly();
  assignment->Init(navigation.Paths);
  // An arrival without a stop for the player becomes a depot run. This comes before the cargo is
  // chosen below, which a depot run hides.
  if (IsStationArrival() && !assignment->NeedUserInteraction()) _state = State::RunningToDepot;

  engine::SceneObject& object = manager.CreateTrainInstance(_trainAsyncLoader.GetTrainVehicles(), *TrainData(), *this);
  _train = object.GetComponent<AITrainBehaviour>();
  // The scheduler takes references to the assignment and the train, so both must be there and the
  // assignment initialised.
  _scheduler = std::make_unique<AIScheduler>(navigation, *assignment, *this, *_train);
  object.GetComponent<TrainInstanceBehaviour>()->Init(TrainData(), &manager,
                                                      engine::Bind<&AIWorldTrain::OnTrainClick>(this));
  _train->SwitchCargo(CalculateCargoState(), 0);
  if (Parameters.IsWhistleTrain) {
    _train->AiTask->AddParallelSubtask(std::make_unique<AITrainSubtaskHorn>(AutoHornAfterDistanceFromSpawn));
  }
}

engine::Ref<AIAssignmentBehaviour> AIWorldTrain::FindAssignment(const TrainManagerBehaviour& manager) const {
  const engine::Ref<AIAssignmentBehaviour>& custom = Parameters.CustomAssignment;
  // On the local map the location decides and at the station the direction. A custom assignment
  // that does not match gives way to the manager's.
  if (_state == State::LocalMap) {
    const std::int32_t locationId = TrainData()->GetLocationId(_context.GameModel());
    return custom && custom->LocationId == locationId ? custom : manager.FindAIAssignment(locationId);
  }
  const Direction direction = CalculateArrivalDeparture(_state);
  return custom && custom->ArrivalDeparture == direction ? custom : manager.FindAIAssignment(direction);
}

CargoState AIWorldTrain::CalculateCargoState() const {
  if (Parameters.ForcedCargoState) return *Parameters.ForcedCargoState;
  if (IsRunningToDepot()) return CargoState::Hidden;
  // A train that brings wares is loaded on arrival and empty on departure and on the map. For one
  // that takes them away it is the other way round.
  return TrainBringsWares() == IsStationArrival() ? CargoState::Visible : CargoState::Hidden;
}

void AIWorldTrain::SimulateRemainingTime(float remainingTime, bool allowSpawnInCamera) {
  // A trip past its time has a negative rest, which is passed on as 0.
  if (_scheduler) _scheduler->SimulateRemainingTime(std::max(remainingTime, 0.0f), allowSpawnInCamera);
}

void AIWorldTrain::DestroyTrainInstance() {
  // The scheduler holds a reference to the train, so it winds up first, while the train still
  // exists.
  if (_scheduler) _scheduler->BeforeDespawn();
  if (_train) {
    _train->BeforeDespawn();
    _train->Object().Destroy();
  }
  _train = nullptr;
  _scheduler.reset();
}

// At the platform

void AIWorldTrain::OnTrainArrivedToUserInteractionPoint() {
  const DateTime now = _context.ServerTime();
  // An expired train does not wait for the player: it goes on as if unloaded, without event or
  // marker.
  if (now >= Parameters.ExpirationTime) return OnTrainUnloaded();
  if (TrainData()->IsWaitingForUnload(now)) {
    _context.EventAggregator()->TriggerAsync(AIEvents::OnVehicleWaitingForUnload{{}, InstanceId(), TrainInstance()});
  } else if (!TrainData()->IsEmpty()) {
    Log::Error("Cannot create marker - train is not ready yet!");
  }
  CreateMarkerForTrainFromJob();
}

void AIWorldTrain::CreateMarkerForTrainFromJob() const {
  const RouteVO& route = TrainData()->Route();
  if (route.RouteType != RouteType::Job) return;
  const Shared<JobData> job = _context.GetModel<IJobModel>()->GetJobByJobLocationId(route.DefinitionId);
  if (!job) return;
  // Hung below the locomotive's pivot, the marker moves with the train. The vehicles must be
  // loaded by now, or there is no pivot.
  engine::SceneObject& attachPoint = engine::SceneObject::New("AttachPoint", &*MainPivot());
  _context.MarkerManager->CreateMarker<TrainFromJobMarkerBehaviour>(attachPoint.GetTransform(), {job});
}

void AIWorldTrain::OnTrainUnloaded() {
  // A train that has not set out has been seen nowhere, so it is removed instead of being sent to
  // the depot.
  if (_train && !_train->HasSetOut()) return TakeState(State::Final);
  if (_scheduler && _train) _scheduler->OnUserFinishedInteraction();
  _state = State::RunningToDepot;
  // Not only with the next frame: by then the train may have its next load, and this one would wait for a tap.
  if (InstanceId() > 0) Parameters.TrainData = CreateFakeTrainDataClone(*TrainData());
  // Without a loaded locomotive there is neither a marker to remove nor a pivot for a camera to
  // follow. With one, the instance used below exists too.
  const auto pivot = MainPivot();
  if (!pivot) return;
  _context.MarkerManager->DestroyMarker(pivot->GetTransform());
  const auto camera = TrainInstance()->GetComponent<TrainInstanceBehaviour>()->TrainManager->RegionCamera;
  if (camera) camera->StopFollowing(pivot->GetTransform());
}

void AIWorldTrain::OnTrainClick() {
  // Listeners learn whether the tap came while the train waits for the player or merely passes.
  const bool isWaiting = _scheduler && _scheduler->IsWaitingFroUserInteraction();
  _context.EventAggregator()->TriggerAsync(AIEvents::OnVehicleClicked{{}, InstanceId(), TrainInstance(), isWaiting});
}

void AIWorldTrain::PlayTrainHornAudio(engine::SceneObject& target) const {
  const Row<EraDefinition> era = _context.Definitions().Get<EraDefinition>(Definition()->Era);
  _context.SoundManager->PlayAudioClipSpatial(era->TrainHornSound(), target);
}
