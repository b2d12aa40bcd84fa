/*
 * Answers two questions that job panels share, from the job's data and the player's level.
 */
#include "ui/hud/jobs/JobPanelBase.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/jobs/JobData.h"
#include "model/player/PlayerModel.h"

bool JobPanelBase::IsProductLocked(const JobData& job) {
  // A job without an article is never locked. Level 10 opens an article that requires 10; level 9
  // doesn't.
  return job.Article && Context()->GetModel<IPlayerModel>()->Level() < job.Article->LevelRequirement;
}

bool JobPanelBase::IsLastJobFromLine(const JobData& job) {
  return job.JobType->HasLine && job.Session()->JobLevel == job.JobLocation->MaxLevel;
}
