/*
 * Fills the card from the job's train requirement, whose value is the id of the train definition,
 * and from its power requirement, if there is one.
 */
#include "ui/hud/jobs/JobTrainRequirementItemBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobRequirements.h"

void JobTrainRequirementItemBehaviour::Init(const JobData& job) {
  const auto train = Context()->Definitions().Get<TrainDefinition>(JobRequirements::TrainOf(job).Value);
  const JobRequirementData* power = JobRequirements::Find(job, JobRequirementType::Power);
  TrainName->Value = LocalizationProvider::Translate(train->LocaKey);
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train);
  // Without a power requirement the panel is hidden and its number set to 0, so no value of an
  // earlier job stays.
  CapacityPanel->SetActive(power != nullptr);
  CapacityNumber->Value = std::to_string(power != nullptr ? power->Value : 0);
}
