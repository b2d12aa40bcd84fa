/*
 * Registers three component classes with the engine in a single call. The classes from the other
 * headers included here, the buttons, the article item and the state machine, are not registered
 * by it.
 */
#include "ui/framework/milestones/RegisterRewardProgress.h"

#include "ui/framework/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/milestones/RewardProgressBarBehaviour.h"
#include "ui/framework/milestones/RewardProgressRewardItemBehaviour.h"
#include "ui/framework/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"

void RegisterRewardProgress() {
  engine::RegisterComponents<RewardProgressBarBehaviour, RewardProgressRewardItemBehaviour,
                             RewardProgressStatusBubbleBehaviour>();
}
