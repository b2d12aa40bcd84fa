/*
 * Adds timed halts to a train representation, with the driving settings fixed when it is made.
 */
#pragma once
#include "world/spawners/TrainRepresentation.h"

/// Halts on the way, and vanishes at the end of its route.
class DecorativeVehicleRepresentation : public TrainRepresentation {
 public:
  struct Driving {
    float SpeedMultiplier = 1;
    // Measured from the start of the path and used in list order.
    std::vector<float> StopDistances;
    float StopDelay = 0;
    AITrainBehaviour::SqueezeAtEnd SqueezeAtEnd = AITrainBehaviour::SqueezeAtEnd::Yes;
    bool AlignWithXAxis = false;
  };

  DecorativeVehicleRepresentation(Plan plan, Driving driving)
      : TrainRepresentation("DecorativeVehicleRepresentation", std::move(plan)), _driving(std::move(driving)) {}

 private:
  void Depart(AITrainBehaviour& train, Shared<NavigationPath> path, engine::Delegate<> onSpawnFinished) override;
  void UpdateRunning(AITrainBehaviour& train) override;
  float StopDistance() const;

  Driving _driving;
  // The halt it is heading for; equal to the number of stops once none are left.
  std::size_t _stopIndex = 0;
};
