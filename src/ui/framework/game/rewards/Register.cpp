/*
 * Registers the component types of the reward views with the engine in a single call, including
 * RewardBehaviour, which creates the elements.
 */
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/game/rewards/ItemElements.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"

void RegisterUiFrameworkGameRewards() {
  engine::RegisterComponents<ArticleColorItemBehaviour, ArticleItemBehaviour, ArticleItemElementBehaviour,
                             ContainerItemElementBehaviour, ItemElementBehaviour, ItemElementNameBehaviour,
                             RewardBehaviour>();
}
