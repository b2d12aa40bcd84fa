/*
 * Registers the components of the achievement, goal and quest log screens with the engine in a
 * single call. They are passed as template arguments, so each one has to be declared by a header
 * included here. GoalRequirementElementBehaviour, for one, comes with the header of
 * TaskRewardElementBehaviour.
 */
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/popups/quests/AchievementInstanceBehaviour.h"
#include "ui/popups/quests/AchievementPopupBehaviour.h"
#include "ui/popups/quests/AchievementPopupNotificationBehaviour.h"
#include "ui/popups/quests/AchievementsTabBehaviour.h"
#include "ui/popups/quests/GoalsTabBehaviour.h"
#include "ui/popups/quests/QuestElements.h"
#include "ui/popups/quests/QuestLogCardBehaviour.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "ui/popups/quests/QuestLogSummaryCardBehaviour.h"
#include "ui/popups/quests/QuestLogTabButtonBehaviour.h"
#include "ui/popups/quests/QuestMilestoneBehaviour.h"
#include "ui/popups/quests/QuestRegionNavigationBehaviour.h"
#include "ui/popups/quests/QuestSummaryItemBehaviour.h"
#include "ui/popups/quests/TaskRewardElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

void RegisterUiPopupsQuests() {
  // The names are in alphabetical order, which makes a missing or doubled one easy to spot.
  // RegisterQuests names the same types in groups, so a change to this list concerns that one too.
  engine::RegisterComponents<
      AchievementInstanceBehaviour, AchievementPopupBehaviour, AchievementPopupNotificationBehaviour,
      AchievementsTabBehaviour, GoalRequirementElementBehaviour, GoalsTabBehaviour, QuestHeaderElementBehaviour,
      QuestIconElementBehaviour, QuestLockElementBehaviour, QuestLogCardBehaviour, QuestLogPopupBehaviour,
      QuestLogSummaryCardBehaviour, QuestLogTabButtonBehaviour, QuestLogTabController, QuestMilestoneBehaviour,
      QuestRegionNavigationBehaviour, QuestRegionRewardElementBehaviour, QuestSummaryItemBehaviour,
      StarsControllerBehaviour, TaskRewardElementBehaviour>();
}
