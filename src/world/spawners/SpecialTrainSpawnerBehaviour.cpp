/*
 * Builds trains that belong to no player session, puts them on a chosen station assignment and
 * sends them off again. SpawnSpecialTrain makes up the train data with a load of one article;
 * IsTapOnWaitingTrain tells whether a tap on such a train counts, and SendAway empties it and lets
 * it go.
 */
#include "world/spawners/SpecialTrainSpawnerBehaviour.h"

#include <fmt/format.h>

#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "world/trains/TrainManagerBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

Row<TrainDefinition> SpecialTrainSpawnerBehaviour::FindTrainDefinition(std::int32_t id, std::string_view what) const {
  const Definitions& definitions = Context()->Definitions();
  if (const auto definition = definitions.Find<TrainDefinition>(id)) return definition;
  Log::Error(fmt::format("{} with id {} doesn't exist! Check definitions! (using fallback)", what, id));
  // The fallback row must exist in the definitions, as its first match is taken without a check.
  return definitions
      .Get<TrainDefinition>(
          [](const TrainDefinition& row) { return row.AssetName == GlobalConstants::FallbackLocomotiveAsset; })
      .at(0);
}

void SpecialTrainSpawnerBehaviour::SpawnSpecialTrain(const SpecialTrain& train) {
  // At 12:00 the first time is 11:00; Arrival comes from the caller, such as 11:59:59 for a pass
  // train.
  const Shared<TrainData> data =
      WorldTrainsBehaviour::CreateFakeTrainData(train.Definition, Context()->ServerTime().AddHours(-1), train.Arrival);
  // The session and the parameters must carry the same id.
  data->Session->InstanceId = train.InstanceId;
  data->Session->TrainLoad = {train.ArticleId, 1};

  AITrainParameters parameters;
  parameters.InstanceId = train.InstanceId;
  parameters.Definition = train.Definition;
  parameters.TrainData = data;
  parameters.MaxMoveSpeed = TrainManagerBehaviour::RandomMaxMoveSpeed();
  parameters.SpawnType = TrainSpawnType::Deserialized;
  parameters.ExpirationTime = train.Expiry;
  // AssignmentIndex has to be a valid position in the station's list of assignments.
  parameters.CustomAssignment = _worldTrains->GetTrainManagerByRegionId(TrainManagerBehaviour::StationRegionId)
                                    ->AiAssignmentsBehaviour.at(train.AssignmentIndex);
  _worldTrains->SpawnTrain(std::move(parameters));
}

bool SpecialTrainSpawnerBehaviour::IsTapOnWaitingTrain(const AIEvents::OnVehicleClicked& event) const {
  if (!_worldTrains->TakesTaps()) return false;
  const engine::Ref<AIWorldTrain> train = _worldTrains->FindTrainById(event.InstanceId);
  return event.IsWaitingForInteraction && train && train->TrainData()->IsWaitingForUnload(Context()->ServerTime());
}

bool SpecialTrainSpawnerBehaviour::SendAway(std::int32_t instanceId) {
  const engine::Ref<AIWorldTrain> train = _worldTrains->FindAnyTrainById(instanceId);
  if (!train) return false;
  // Emptied before OnTrainUnloaded, so that the train is without load when told it was unloaded.
  train->TrainData()->Session->TrainLoad = ArticleVO::Empty;
  train->OnTrainUnloaded();
  return true;
}
