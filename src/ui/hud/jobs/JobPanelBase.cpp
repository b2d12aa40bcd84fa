#include "ui/hud/jobs/JobPanelBase.h"

#include "app/presentation/PresentationContext.h"
#include "model/player/PlayerModel.h"

bool JobPanelBase::IsProductLocked(const JobData& job) {
  return job.Article && Context()->GetModel<IPlayerModel>()->Level() < job.Article->LevelRequirement;
}
