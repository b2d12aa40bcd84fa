#include "ui/framework/game/milestones/RewardProgressBarBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressRewardItemBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"

void RegisterUiFrameworkGameMilestones() {
  engine::RegisterComponents<RewardProgressBarBehaviour, RewardProgressRewardItemBehaviour,
                             RewardProgressStatusBubbleBehaviour>();
}
