/*
 * Drives a decorative vehicle along its path from halt to halt, then removes it.
 */
#include "world/spawners/DecorativeVehicleRepresentation.h"

void DecorativeVehicleRepresentation::Depart(AITrainBehaviour& train, Shared<NavigationPath> path,
                                             engine::Delegate<> onSpawnFinished) {
  train.Init(nullptr, nullptr, std::move(onSpawnFinished), _driving.SpeedMultiplier, true, _driving.AlignWithXAxis);
  train.Go(std::move(path), StopDistance(), false, _driving.SqueezeAtEnd, _className);
}

void DecorativeVehicleRepresentation::UpdateRunning(AITrainBehaviour& train) {
  if (train.IsArrivedToNextStop()) {
    // The index moves on before the next distance is read. With stops at 10 and 25, Depart passes
    // 10, the first halt sets 25, and the second sets NoDistance.
    ++_stopIndex;
    train.NextStopFromPathStart = StopDistance();
    train.Wait(_driving.StopDelay);
  } else if (train.IsArrived()) {
    Despawn();
  }
}

float DecorativeVehicleRepresentation::StopDistance() const {
  return _stopIndex < _driving.StopDistances.size() ? _driving.StopDistances[_stopIndex] : NoDistance;
}
