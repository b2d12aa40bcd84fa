/*
 * Owns the custom trains from SpawnTrain until they finish: Update moves each one on and then
 * drops those that are done.
 */
#include "world/spawners/CustomTrainsBehaviour.h"

void CustomTrainsBehaviour::Update() {
  for (const auto& train : _customTrains) train->Update();
  // Runs after the updates, so a train that finishes in this frame is also removed in it.
  std::erase_if(_customTrains, [](const auto& train) { return train->IsFinished(); });
}

void CustomTrainsBehaviour::SpawnTrain(std::string locomotive, Names wagons, std::int32_t wagonCount, bool hasCargo,
                                       Names pathPoints) {
  // The list holds pointers, so a representation keeps its address when the list grows. No limit
  // on the number of trains is applied here.
  _customTrains.push_back(
      std::make_unique<CustomizedTrainRepresentation>(TrainRepresentation::Plan{.Locomotive = std::move(locomotive),
                                                                                .Wagons = std::move(wagons),
                                                                                .WagonCount = wagonCount,
                                                                                .Navigation = NavigationManager,
                                                                                .Assignment = NextAssignment(),
                                                                                .Parent = &Object(),
                                                                                .HasCargo = hasCargo,
                                                                                .PathPoints = std::move(pathPoints)}));
}
