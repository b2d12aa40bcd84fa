#pragma once
#include "debug/scenes/VehicleChoiceBehaviour.h"

/// The controller of older test scenes, which name its vehicles. It no longer makes trains.
class TestTrainsBehaviour : public VehicleChoiceBehaviour {
 public:
  void Start() override;
  void SpawnTrain() { throw std::logic_error("Use TestVehiclesBehaviour to spawn vehicles!!!"); }

  BOOST_DESCRIBE_CLASS(TestTrainsBehaviour, (VehicleChoiceBehaviour), (SpawnTrain), (), ())
};
