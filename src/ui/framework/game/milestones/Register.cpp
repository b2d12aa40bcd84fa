/*
 * Registers the three components of the reward progress bar with the engine: the bar, its reward
 * items and its status bubble. The buttons and other components included here are not in the list.
 */
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressBarBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressRewardItemBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"

void RegisterUiFrameworkGameMilestones() {
  engine::RegisterComponents<RewardProgressBarBehaviour, RewardProgressRewardItemBehaviour,
                             RewardProgressStatusBubbleBehaviour>();
}
