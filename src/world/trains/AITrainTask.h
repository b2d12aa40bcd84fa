#pragma once
#include "world/trains/AITrainSubtasks.h"

class NavigationManagerBehaviour;
class NavigationPathfinder;

/// What a train has to do, step by step. The train owns it and advances it before each move.
class AITrainTask {
 public:
  using Names = std::vector<std::string>;
  static constexpr float DefaultWaitTime = 2;

  /// A part of a route, by the names of its points.
  struct Leg {
    std::string From{};  ///< empty: where the train's path ends
    Names WaypointsToStop{};
    std::optional<std::string> Stop{};  ///< it halts there, switches its cargo, and backs out if it must
    Names WaypointsAfterStop{};
    std::string To;
    AITrainBehaviour::SlowdownAtEnd Slowdown = AITrainBehaviour::SlowdownAtEnd::No;
    AITrainBehaviour::SqueezeAtEnd Squeeze = AITrainBehaviour::SqueezeAtEnd::No;
    float WaitTime = DefaultWaitTime;

    bool Continues() const { return From.empty(); }
  };

  AITrainTask(engine::Ref<AIWorldTrain> worldTrain, AITrainBehaviour& train)
      : _worldTrain(std::move(worldTrain)), _train(&train) {}

  /// False when no path leads there. A finished task goes on with the leg at once.
  bool AddSubtasks(const NavigationManagerBehaviour& navigation, const Leg& leg);
  void AddSubtask(std::unique_ptr<IAITrainSubtask> subtask) { _subtasks.push_back(std::move(subtask)); }
  void AddParallelSubtask(std::unique_ptr<IAITrainSubtask> subtask) { _parallelSubtasks.push_back(std::move(subtask)); }
  /// The cargo goes, and the train waits for that.
  void AddUnloadWaitTask();
  void UpdateTask();
  bool IsFinished() const { return _isFinished; }

  /// None when its first or last part is missing.
  static Shared<NavigationPath> FindPathThroughWaypoints(NavigationPathfinder& pathfinder, const std::string& from,
                                                         const Names& waypoints, const std::string& to);

 private:
  /// Gives the path that the train has at the stop.
  Shared<NavigationPath> AddRunToStop(const Shared<NavigationPath>& toStop, const Leg& leg);
  /// `current` is the path that the train has by then, if any.
  void AddRunToEnd(const Shared<NavigationPath>& current, const Shared<NavigationPath>& toEnd, const Leg& leg);
  void AddHalt(AITrainBehaviour::CargoState cargoState, float seconds);
  void StartWhenFinished();
  void UpdateSubtasks();
  void UpdateParallelSubtasks();

  engine::Ref<AIWorldTrain> _worldTrain;
  engine::Ref<AITrainBehaviour> _train;
  std::deque<std::unique_ptr<IAITrainSubtask>> _subtasks;  ///< the current one first
  bool _isFinished = true;                                 ///< none is under way
  std::vector<std::unique_ptr<IAITrainSubtask>> _parallelSubtasks;
};
