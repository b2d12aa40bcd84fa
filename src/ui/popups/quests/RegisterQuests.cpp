/*
 * Registers the components of these screens with the engine in four calls, grouped by the part of
 * the interface they serve.
 */
#include "ui/popups/quests/RegisterQuests.h"

#include "engine/graphics/Material.h"
#include "ui/popups/quests/AchievementInstanceBehaviour.h"
#include "ui/popups/quests/AchievementPopupBehaviour.h"
#include "ui/popups/quests/QuestElements.h"
#include "ui/popups/quests/QuestLogCards.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "ui/popups/quests/QuestMilestoneBehaviour.h"
#include "ui/popups/quests/TaskRewardElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

void RegisterQuests() {
  engine::RegisterComponents<AchievementPopupBehaviour, AchievementsTabBehaviour, AchievementInstanceBehaviour,
                             StarsControllerBehaviour, AchievementPopupNotificationBehaviour>();
  // The task reward creates its requirement elements from a prefab, so the two belong together.
  engine::RegisterComponents<GoalsTabBehaviour, TaskRewardElementBehaviour, GoalRequirementElementBehaviour>();
  // The frame of the quest log: the popup, its tabs, the steps between regions and the cards.
  engine::RegisterComponents<QuestLogPopupBehaviour, QuestLogTabController, QuestLogTabButtonBehaviour,
                             QuestRegionNavigationBehaviour, QuestLogCardBehaviour, QuestLogSummaryCardBehaviour>();
  // The smaller pieces inside that frame. A milestone refers to the lock element and a summary row
  // to the icon element.
  engine::RegisterComponents<QuestMilestoneBehaviour, QuestSummaryItemBehaviour, QuestIconElementBehaviour,
                             QuestLockElementBehaviour, QuestHeaderElementBehaviour,
                             QuestRegionRewardElementBehaviour>();
}
