/*
 * Fills the popup from one job: the contractor is looked up through the job's location and shown
 * as a picture or a skeleton, and the session's Sequence goes into the translated text.
 */
#include "ui/popups/dispatch/JobSequencePopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLocationDefinition.h"

void JobSequencePopupBehaviour::Init(const Shared<JobData>& job) {
  const auto contractor = Context()->Definitions().Get<ContractorDefinition>(job->JobLocation->ContractorId);
  ContractorImage->Sprite = Context()->AssetManager->GetContractorSprite(contractor->Id);
  // The still picture shows only for a contractor whose Skeleton is empty.
  ContractorImage->SetEnabled(contractor->Skeleton.empty());
  Skeleton->Init(*contractor);
  SequenceText->Value = LocalizationProvider::Translate("GUI557", job->Session()->Sequence);
}
