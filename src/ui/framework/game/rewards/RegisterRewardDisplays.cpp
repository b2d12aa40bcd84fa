/*
 * Registers the reward views together with TextFitterBehaviour, the component that
 * ItemElementNameBehaviour looks up among its children to refit long names.
 */
#include "ui/framework/game/rewards/RegisterRewardDisplays.h"

#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"
#include "ui/framework/layout/TextFitterBehaviour.h"

void RegisterRewardDisplays() {
  engine::RegisterComponents<ArticleItemBehaviour, ArticleColorItemBehaviour, ItemElementBehaviour,
                             ArticleItemElementBehaviour, ContainerItemElementBehaviour, ItemElementNameBehaviour,
                             TextFitterBehaviour, RewardBehaviour>();
}
