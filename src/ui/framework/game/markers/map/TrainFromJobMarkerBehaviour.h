#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// Rides on a train and shows whom it works for. Argument: the job.
class TrainFromJobMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  BOOST_DESCRIBE_CLASS(TrainFromJobMarkerBehaviour, (MarkerBehaviour), (), (), ())
};
