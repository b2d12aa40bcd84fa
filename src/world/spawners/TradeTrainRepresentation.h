#pragma once
#include "world/spawners/TrainRepresentation.h"

/// Stays at the end of its route until it is sent on or replaced.
class TradeTrainRepresentation : public TrainRepresentation {
 public:
  explicit TradeTrainRepresentation(Plan plan) : TrainRepresentation("TradeTrainRepresentation", std::move(plan)) {}

 private:
  void UpdateRunning(AITrainBehaviour&) override {}
};
