#pragma once
#include <optional>

#include "model/trains/TrainData.h"
#include "world/trains/AITrainVehicleBehaviour.h"

class AIAssignmentBehaviour;

enum class TrainSpawnType {
  Dispatched,    ///< it starts at the beginning of its route
  Deserialized,  ///< it is placed where its trip's times say
};

/// What a world train is made from.
struct AITrainParameters {
  bool SpawnCloseToCamera = false;
  bool IgnoreStopPoints = false;  ///< it runs through the station
  bool IsWhistleTrain = false;    ///< it sounds its horn on the way
  float MaxMoveSpeed = 60;
  std::int32_t InstanceId = 0;  ///< below 1 when it stands for none of the player's trains
  Row<TrainDefinition> Definition;
  std::optional<AITrainVehicleBehaviour::CargoState> ForcedCargoState;
  Shared<::TrainData> TrainData;
  Shared<ITripTarget> TripTarget;  ///< none for a made-up trip
  TrainSpawnType SpawnType = TrainSpawnType::Dispatched;
  DateTime ExpirationTime = DateTime::MaxValue();       ///< then it waits for the player no longer
  std::vector<std::string> CustomWagons;                ///< asset names; the player's locomotives bring their own load
  engine::Ref<AIAssignmentBehaviour> CustomAssignment;  ///< taken where it fits the direction or location
};
