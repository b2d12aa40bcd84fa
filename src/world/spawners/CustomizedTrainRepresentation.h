#pragma once
#include "world/spawners/TrainRepresentation.h"

/// Vanishes at the end of its route.
class CustomizedTrainRepresentation : public TrainRepresentation {
 public:
  explicit CustomizedTrainRepresentation(Plan plan)
      : TrainRepresentation("CustomizedTrainRepresentation", std::move(plan)) {}

  /// It is called as soon as the train is sent, before its vehicles are loaded.
  void SetOnSpawnedCallback(engine::Delegate<engine::Transform&> onSpawned) { _onSpawned = std::move(onSpawned); }

 private:
  void Depart(AITrainBehaviour& train, Shared<NavigationPath> path, engine::Delegate<> onSpawnFinished) override {
    TrainRepresentation::Depart(train, std::move(path), std::move(onSpawnFinished));
    _onSpawned(train.GetTransform());
  }
  void UpdateRunning(AITrainBehaviour& train) override {
    if (train.IsArrived()) Despawn();
  }

  engine::Delegate<engine::Transform&> _onSpawned;
};
