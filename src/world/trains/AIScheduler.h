#pragma once
#include "engine/time/DateTime.h"
#include "world/trains/AITrainTask.h"

class AIAssignmentBehaviour;

/// Leads one train through its assignment, leg by leg: to the split, to a stop, and away.
class AIScheduler {
 public:
  enum class State { Initial, RunningToSplit, RunningToStop, WaitingForUserInteraction, RunningToDespawn, Final };

  AIScheduler(NavigationManagerBehaviour& navigation, AIAssignmentBehaviour& assignment, AIWorldTrain& worldTrain,
              AITrainBehaviour& train);
  ~AIScheduler() { LeavePlatform(); }

  void UpdateScheduler(DateTime serverTime);
  /// For a train that is made part-way through its trip; only before the first update.
  void SimulateRemainingTime(float remainingTime, bool allowSpawnInCamera);
  /// Sends off a train that waits for the player.
  void OnUserFinishedInteraction();
  void BeforeDespawn() { CancelPointReservation(); }
  void CancelPointReservation();

  bool IsFinished() const { return _state == State::Final; }
  bool IsWaitingFroUserInteraction() const { return _state == State::WaitingForUserInteraction; }
  bool HasAssignment(const AIAssignmentBehaviour* assignment) const {
    return assignment != nullptr && _assignment == assignment;
  }

 private:
  void UpdateBeforeStart();
  void UpdateRunningToSplit();
  void UpdateRunningToStop();
  void UpdateRunningToDespawn();
  void UpdateWaitingForUserInteraction(DateTime serverTime);
  bool IsLegDone() const { return _train->AiTask->IsFinished(); }
  bool UsesStops() const;
  void RunToStop(AITrainTask::Leg leg, std::size_t stopIndex);
  void RunToDespawn(AITrainTask::Leg leg);
  void AddTrainSubtasks(State state, const AITrainTask::Leg& leg);
  void ReservePoint(NavigationLocationPoint& point);
  /// From here on the next train can be given its assignment.
  void LeavePlatform();

  State _state = State::Initial;
  engine::Ref<NavigationManagerBehaviour> _navigation;
  engine::Ref<AIAssignmentBehaviour> _assignment;
  bool _usesAssignment = true;
  AIWorldTrain& _worldTrain;  ///< its owner
  engine::Ref<AITrainBehaviour> _train;
  engine::Ref<NavigationLocationPoint> _reservedPoint;
};
