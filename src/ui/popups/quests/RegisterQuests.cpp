#include "ui/popups/quests/RegisterQuests.h"

#include "engine/graphics/Material.h"
#include "ui/popups/quests/AchievementInstanceBehaviour.h"
#include "ui/popups/quests/AchievementPopupBehaviour.h"
#include "ui/popups/quests/TaskRewardElementBehaviour.h"

void RegisterQuests() {
  engine::RegisterComponents<AchievementPopupBehaviour, AchievementsTabBehaviour, AchievementInstanceBehaviour, StarsControllerBehaviour, AchievementPopupNotificationBehaviour>();
  engine::RegisterComponents<GoalsTabBehaviour, TaskRewardElementBehaviour, GoalRequirementElementBehaviour>();
}
