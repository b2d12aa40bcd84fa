/*
 * Drives a train through a small state machine: an update waits for the current leg to finish,
 * then queues the next one and moves the state on. A trip goes from the spawn, by way of a split
 * if there is one, to a stop or straight to the despawn, and ends in Final, also when no path is
 * found. Two claims are held on the way: a use count on the assignment, taken at construction, and
 * a reservation of at most one stop.
 */
#include "world/trains/AIScheduler.h"

#include "engine/core/Random.h"
#include "world/rails/AIAssignmentBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/trains/AIWorldTrain.h"

namespace {

/// A point that is not set has no name, and no path leads to it.
std::string NameOf(const NavigationLocationPoint* point) { return point == nullptr ? std::string() : point->Name; }

AITrainTask::Names NamesOf(const AIAssignmentBehaviour::GraphPoints& points) {
  AITrainTask::Names names;
  for (const NavigationLocationPoint* point : points) names.push_back(NameOf(point));
  return names;
}

}  // namespace

AIScheduler::AIScheduler(NavigationManagerBehaviour& navigation, AIAssignmentBehaviour& assignment,
                         AIWorldTrain& worldTrain, AITrainBehaviour& train)
    : _navigation(&navigation), _assignment(&assignment), _worldTrain(worldTrain), _train(&train) {
  ++assignment.UsedCount;
}

void AIScheduler::UpdateScheduler(DateTime serverTime) {
  switch (_state) {
    case State::Initial: return UpdateBeforeStart();
    case State::RunningToSplit: return UpdateRunningToSplit();
    case State::RunningToStop: return UpdateRunningToStop();
    case State::WaitingForUserInteraction: return UpdateWaitingForUserInteraction(serverTime);
    case State::RunningToDespawn: return UpdateRunningToDespawn();
    case State::Final: return;
  }
}

void AIScheduler::SimulateRemainingTime(float remainingTime, bool allowSpawnInCamera) {
  if (_state != State::Initial) return;
  // Queues the first leg ahead of the first regular update, which then carries on from the new
  // state.
  UpdateBeforeStart();
  _train->SimulateRemainingTime(remainingTime, allowSpawnInCamera);
}

void AIScheduler::UpdateBeforeStart() {
  if (!_assignment || _assignment->Spawn() == nullptr) {
    // The state stays Initial, so the next update tries again.
    return Log::Warning("Invalid AI assignment! Cannot start train!", "AI");
  }
  AITrainTask::Leg leg;
  leg.From = _assignment->Spawn()->Name;
  leg.WaypointsToStop = NamesOf(_assignment->SpawnStops());
  if (_assignment->Split() != nullptr) {
    leg.To = _assignment->Split()->Name;
    return AddTrainSubtasks(State::RunningToSplit, leg);
  }
  if (!UsesStops()) return RunToDespawn(leg);
  RunToStop(leg, static_cast<std::size_t>(engine::Random::Range(0, static_cast<int>(_assignment->Stops().size()))));
}

void AIScheduler::UpdateRunningToSplit() {
  if (!IsLegDone()) return;
  if (!UsesStops()) return RunToDespawn({});
  // Takes the first stop in order whose rail is free. With none free the state does not change, so
  // the train stands at the split and asks again at the next update. Stops and StopPoints are read
  // with one index and have to stay parallel.
  for (std::size_t i = 0; i < _assignment->Stops().size(); ++i) {
    NavigationLocationPoint* stop = _assignment->Stops()[i];
    if (stop == nullptr || !stop->IsRailFree()) continue;
    // Only a stop where the train stands for the player is held, not one that it merely passes.
    if (_assignment->StopPoints[i]->WaitsForUser()) ReservePoint(*stop);
    return RunToStop({}, i);
  }
}

void AIScheduler::UpdateRunningToStop() {
  if (!IsLegDone()) return;
  _state = State::WaitingForUserInteraction;
  _worldTrain.OnTrainArrivedToUserInteractionPoint();
}

void AIScheduler::UpdateRunningToDespawn() {
  if (IsLegDone()) _state = State::Final;
}

void AIScheduler::UpdateWaitingForUserInteraction(DateTime serverTime) {
  if (_worldTrain.TrainData()->IsEmpty()) return OnUserFinishedInteraction();
  if (serverTime >= _worldTrain.Parameters.ExpirationTime) _worldTrain.OnTrainUnloaded();
}

void AIScheduler::OnUserFinishedInteraction() {
  if (_state != State::WaitingForUserInteraction) return;
  CancelPointReservation();
  // Lowers the use count but keeps the reference, since RunToDespawn still reads the despawn from
  // it.
  LeavePlatform();
  _train->AiTask->AddUnloadWaitTask();
  _train->AiTask->AddSubtask(std::make_unique<AITrainSubtaskHorn>(0));
  RunToDespawn({});
}

bool AIScheduler::UsesStops() const {
  return !_assignment->Stops().empty() && !_worldTrain.Parameters.IgnoreStopPoints;
}

void AIScheduler::RunToStop(AITrainTask::Leg leg, std::size_t stopIndex) {
  const std::string stop = NameOf(_assignment->Stops()[stopIndex]);
  // A stop without a wait for the player becomes a point on the one leg to the despawn, so the
  // train skips two states and keeps its assignment in use until the scheduler is destroyed.
  if (!_assignment->StopPoints[stopIndex]->WaitsForUser()) {
    leg.Stop = stop;
    return RunToDespawn(leg);
  }
  leg.To = stop;
  leg.Slowdown = AITrainBehaviour::SlowdownAtEnd::Yes;
  AddTrainSubtasks(State::RunningToStop, leg);
}

void AIScheduler::RunToDespawn(AITrainTask::Leg leg) {
  leg.WaypointsAfterStop = NamesOf(_assignment->StopDespawns());
  leg.To = NameOf(_assignment->Despawn());
  leg.Squeeze = AITrainBehaviour::SqueezeAtEnd::Yes;
  AddTrainSubtasks(State::RunningToDespawn, leg);
}

void AIScheduler::AddTrainSubtasks(State state, const AITrainTask::Leg& leg) {
  // Set first, so that a failure can replace it with Final and the train counts as finished.
  _state = state;
  if (_train->AiTask->AddSubtasks(*_navigation, leg)) return;
  Log::Error("Pathfinding error! Cannot find path from " + leg.From + " to " + leg.To);
  _state = State::Final;
}

void AIScheduler::ReservePoint(NavigationLocationPoint& point) {
  // Its own earlier point is let go first, so a scheduler holds one at most; a point reserved by
  // another is left alone.
  CancelPointReservation();
  if (point.Reserved) return Log::Error("Point is already reserved! " + point.Name);
  point.Reserved = true;
  _reservedPoint = {&point, *_assignment};  // which keeps its graph
}

void AIScheduler::LeavePlatform() {
  // Both the departure and the destructor come here; the flag lets only the first of them lower
  // the count.
  if (std::exchange(_usesAssignment, false) && _assignment) --_assignment->UsedCount;
}

void AIScheduler::CancelPointReservation() {
  if (_reservedPoint) _reservedPoint->Reserved = false;
  _reservedPoint = {};
}
