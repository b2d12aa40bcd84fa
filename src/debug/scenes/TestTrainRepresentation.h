#pragma once
#include "world/trains/AITrainBehaviour.h"

class NavigationPathfinder;

/// One test train, from its making to the end of its path. It runs as the world's trains do, without a model's train.
class TestTrainRepresentation {
 public:
  using Route = std::pair<std::string, std::string>;

  /// `vehicles` are asset keys, the locomotive first.
  TestTrainRepresentation(std::vector<std::string> vehicles, NavigationPathfinder& pathfinder, const Route& route,
                          engine::SceneObject& parent);

  engine::Ref<AITrainBehaviour> Train() const { return _aiTrain; }
  bool IsFinished() const { return !_aiTrain; }
  void Update();
  void Despawn();

 private:
  engine::Ref<AITrainBehaviour> _aiTrain;
};
