/*
 * Turns legs of a route into queued steps and works through them with the train. Paths are looked
 * up by point names first; then runs, cargo switches and waits are queued, and the first starts at
 * once if nothing is under way. A leg that goes on from the train's path lengthens that same path
 * object, so the train keeps its position on it. UpdateTask drops a finished step, starts the next
 * and then serves the parallel ones.
 */
#include "world/trains/AITrainTask.h"

#include "world/rails/NavigationManagerBehaviour.h"
#include "world/trains/AIWorldTrain.h"

namespace {

using CargoState = AITrainBehaviour::CargoState;
using SqueezeAtEnd = AITrainBehaviour::SqueezeAtEnd;

// The next path begins on the segment where the last one ended, so the train has to leave the way
// it came. Both paths need at least one segment.
bool TurnsBack(const NavigationPath& before, const NavigationPath& after) {
  return before.Segments.back().Segment == after.Segments.front().Segment;
}

float StopAtEnd(const NavigationPath& path, const AITrainTask::Leg& leg) {
  return leg.Slowdown == AITrainBehaviour::SlowdownAtEnd::Yes ? path.Length : NoDistance;
}

}  // namespace

bool AITrainTask::AddSubtasks(const NavigationManagerBehaviour& navigation, const Leg& leg) {
  NavigationPathfinder& pathfinder = navigation.Pathfinder();
  const std::string from = leg.Continues() ? _train->Path->EndPoint().Name : leg.From;
  if (leg.Stop) {
    const auto toStop = FindPathThroughWaypoints(pathfinder, from, leg.WaypointsToStop, *leg.Stop);
    const auto toEnd = FindPathThroughWaypoints(pathfinder, *leg.Stop, leg.WaypointsAfterStop, leg.To);
    // All paths are checked before a step is queued or a path joined, so a refused leg leaves the
    // task as it was. A continued leg may not turn back on its way to the stop; only the run after
    // the stop can push backwards.
    if (!toStop || !toEnd || (leg.Continues() && TurnsBack(*_train->Path, *toStop))) return false;
    AddRunToEnd(AddRunToStop(toStop, leg), toEnd, leg);
  } else {
    Names waypoints = leg.WaypointsToStop;
    waypoints.insert(waypoints.end(), leg.WaypointsAfterStop.begin(), leg.WaypointsAfterStop.end());
    const auto toEnd = FindPathThroughWaypoints(pathfinder, from, waypoints, leg.To);
    if (!toEnd) return false;
    AddRunToEnd(leg.Continues() ? _train->Path : nullptr, toEnd, leg);
  }
  StartWhenFinished();
  return true;
}

Shared<NavigationPath> AITrainTask::AddRunToStop(const Shared<NavigationPath>& toStop, const Leg& leg) {
  const Shared<NavigationPath> path = leg.Continues() ? _train->Path : toStop;
  // Length is read after this join, so the stop lies at the end of the added part. It is kept as a
  // number and stays there when the run to the end lengthens the path again.
  if (leg.Continues()) path->JoinPath(*toStop);
  AddSubtask(
      std::make_unique<AITrainSubtaskGoForward>(leg.Continues() ? nullptr : path, path->Length, SqueezeAtEnd::No));
  // A train that brings wares shows its cargo from this stop on; one that does not hides it here.
  AddHalt(_worldTrain && _worldTrain->TrainBringsWares() ? CargoState::Visible : CargoState::Hidden, leg.WaitTime);
  return path;
}

void AITrainTask::AddRunToEnd(const Shared<NavigationPath>& current, const Shared<NavigationPath>& toEnd,
                              const Leg& leg) {
  if (!current)
    return AddSubtask(std::make_unique<AITrainSubtaskGoForward>(toEnd, StopAtEnd(*toEnd, leg), leg.Squeeze));
  // A path that turns back cannot be joined to the current one, so it is given to the train as a
  // new path.
  if (TurnsBack(*current, *toEnd)) return AddSubtask(std::make_unique<AITrainSubtaskGoBackward>(toEnd, leg.Squeeze));
  current->JoinPath(*toEnd);
  AddSubtask(std::make_unique<AITrainSubtaskGoForward>(nullptr, StopAtEnd(*current, leg), leg.Squeeze));
}

// Both steps get the same time, because the switch reports done at once and only the wait holds
// the train.
void AITrainTask::AddHalt(CargoState cargoState, float seconds) {
  AddSubtask(std::make_unique<AITrainSubtaskSwitchCargo>(cargoState, seconds));
  AddSubtask(std::make_unique<AITrainSubtaskWait>(seconds));
}

void AITrainTask::AddUnloadWaitTask() {
  AddHalt(CargoState::Hidden, DefaultWaitTime);
  StartWhenFinished();
}

void AITrainTask::StartWhenFinished() {
  if (!_isFinished || _subtasks.empty()) return;
  _isFinished = false;
  _subtasks.front()->Apply(*_train);
}

void AITrainTask::UpdateTask() {
  UpdateSubtasks();
  UpdateParallelSubtasks();
}

void AITrainTask::UpdateSubtasks() {
  // The queue has a front here: `_isFinished` becomes false only when a step has been started, and
  // that step stays in front until it is popped.
  if (!_isFinished && _subtasks.front()->IsDone(*_train)) {
    _subtasks.pop_front();
    _isFinished = true;
  }
  StartWhenFinished();
}

void AITrainTask::UpdateParallelSubtasks() {
  for (const auto& subtask : _parallelSubtasks) {
    if (subtask->CanApply(*_train)) subtask->Apply(*_train);
  }
  std::erase_if(_parallelSubtasks, [&](const auto& subtask) { return subtask->IsDone(*_train); });
}

Shared<NavigationPath> AITrainTask::FindPathThroughWaypoints(NavigationPathfinder& pathfinder, const std::string& from,
                                                             const Names& waypoints, const std::string& to) {
  if (waypoints.empty()) return pathfinder.FindPath(from, to);
  const Shared<NavigationPath> path = pathfinder.FindPath(from, waypoints.front());
  const Shared<NavigationPath> last = pathfinder.FindPath(waypoints.back(), to);
  if (!path || !last) return {};
  // For waypoints A, B and C this adds A to B and B to C between the first and last parts; with a
  // single waypoint it adds nothing. A missing middle part is logged and left out.
  for (std::size_t i = 1; i < waypoints.size(); ++i) {
    if (const auto between = pathfinder.FindPath(waypoints[i - 1], waypoints[i])) {
      path->JoinPath(*between);
    } else {
      Log::Error("No path found between " + waypoints[i - 1] + " and " + waypoints[i], "AITrainTask");
    }
  }
  path->JoinPath(*last);
  return path;
}
