/*
 * Registers the components that display rewards in one call: article items, item elements, the
 * text fitter and the reward itself. Three headers bring in all eight classes.
 */
#include "ui/framework/rewards/RegisterRewardDisplays.h"

#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/rewards/RewardBehaviour.h"
#include "ui/framework/rewards/TextFitterBehaviour.h"

void RegisterRewardDisplays() {
  engine::RegisterComponents<ArticleItemBehaviour, ArticleColorItemBehaviour, ItemElementBehaviour,
                             ArticleItemElementBehaviour, ContainerItemElementBehaviour, ItemElementNameBehaviour,
                             TextFitterBehaviour, RewardBehaviour>();
}
