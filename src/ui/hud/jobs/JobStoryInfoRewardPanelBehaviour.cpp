/*
 * Writes the title and text of a story job, taken from its line and its contractor; a job without
 * a line leaves both texts untouched.
 */
#include "ui/hud/jobs/JobStoryInfoRewardPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"

void JobStoryInfoRewardPanelBehaviour::Init(const Shared<JobData>& job) {
  if (!job->JobType->HasLine) return;
  const Definitions& definitions = Context()->Definitions();
  // May be none for this place and level, so each use below checks it.
  const Row<JobLineDefinition> line = definitions.GetJobLineDefinition(job->JobLocationId(), job->Session()->JobLevel);
  const std::string& contractor = definitions.Get<ContractorDefinition>(job->JobLocation->ContractorId)->LocaKey;
  // The contractor's key comes first; the line's title stands in only when that key is empty and a
  // line was found.
  JobName->Value = LocalizationProvider::Translate(contractor.empty() && line ? line->TitleLocaKey : contractor);
  JobDescription->Value = line ? LocalizationProvider::Translate(line->DescriptionLocaKey) : "";
}
