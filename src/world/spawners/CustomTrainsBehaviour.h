#pragma once
#include "engine/ui/PointerEvents.h"
#include "world/spawners/CustomizedTrainRepresentation.h"
#include "world/spawners/TrainSpawnerBehaviour.h"

/// Runs any number of trains that others put together, each to the end of its route.
class CustomTrainsBehaviour : public TrainSpawnerBehaviour, public engine::IPointerClickHandler {
 public:
  void Update() override;
  /// With a collider beside it, a tap sends a test train; taps that climb up from its children do not.
  void OnPointerClick(engine::PointerEventData& pointer) override {
    if (pointer.PressRaycast.Object == &Object()) SpawnDebugTrain();
  }

  void SpawnTrain(std::string locomotive, Names wagons, std::int32_t wagonCount, bool hasCargo, Names pathPoints);
  void SpawnDebugTrain() { SpawnTrain("Victorian_C_Class", {}, 0, false, {"I", "J", "K"}); }

 private:
  std::vector<std::unique_ptr<CustomizedTrainRepresentation>> _customTrains;

  BOOST_DESCRIBE_CLASS(CustomTrainsBehaviour, (TrainSpawnerBehaviour), (), (), ())
};
