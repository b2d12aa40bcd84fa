/*
 * Registers the job panels and their items with the engine as components, all in one call. The
 * headers of the state machine and the article item are here as well, because the panel headers
 * only declare those types forward.
 */
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/jobs/JobCardLockedBehaviour.h"
#include "ui/hud/jobs/JobHeaderPanelBehaviour.h"
#include "ui/hud/jobs/JobObjectivePanelBehaviour.h"
#include "ui/hud/jobs/JobRequirementBehaviour.h"
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"
#include "ui/hud/jobs/JobRequirementsPanelBehaviour.h"
#include "ui/hud/jobs/JobRewardPanelBehaviour.h"
#include "ui/hud/jobs/JobSendToTripHeaderPanelBehaviour.h"
#include "ui/hud/jobs/JobStoryInfoRewardPanelBehaviour.h"
#include "ui/hud/jobs/JobTrainRequirementItemBehaviour.h"

void RegisterUiHudJobs() {
  // A new component needs its name in this list and its header above.
  // RewardPanelTrainItemBehaviour has no header of its own and comes with
  // JobRewardPanelBehaviour.h.
  engine::RegisterComponents<JobBadgeRequirementBehaviour, JobCardLockedBehaviour, JobEventShipRequirementBehaviour,
                             JobHeaderPanelBehaviour, JobObjectivePanelBehaviour, JobPowerRequirementBehaviour,
                             JobRegionRequirementBehaviour, JobRequirementItemBehaviour, JobRequirementsPanelBehaviour,
                             JobRewardPanelBehaviour, JobSendToTripHeaderPanelBehaviour,
                             JobStoryInfoRewardPanelBehaviour, JobTrainRequirementBehaviour,
                             JobTrainRequirementItemBehaviour, RewardPanelTrainItemBehaviour>();
}
