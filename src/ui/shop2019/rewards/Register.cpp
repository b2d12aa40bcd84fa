/*
 * Makes the reward and offer components of the shop known to the engine in a single call. The
 * headers above supply the types named in the template argument list.
 */
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "ui/shop2019/rewards/OfferInfoButtonBehaviour.h"
#include "ui/shop2019/rewards/OverlayBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferConstraintsBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferPackBadgeBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferRewardCustomizer.h"
#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"
#include "ui/shop2019/rewards/ShopRewardAmountsPanelBehaviour.h"
#include "ui/shop2019/rewards/ShopRewardItemIconsPanelBehaviour.h"

// Components are listed one by one: the train panel has its own entry although its base class is
// listed too. ShopOfferRewardCustomizer is absent because it is a plain struct held as a field;
// its header is needed for ShopOfferRewardBehaviour.
void RegisterUiShop2019Rewards() {
  engine::RegisterComponents<CapacityElementBehaviour, EraElementBehaviour, OfferInfoButtonBehaviour, OverlayBehaviour,
                             PopulationElementBehaviour, RarityAndRegionElementBehaviour, RegionElementBehaviour,
                             ShopOfferConstraintsBehaviour, ShopOfferPackArticleElementBehaviour,
                             ShopOfferPackBadgeBehaviour, ShopOfferPackRarityElementBehaviour, ShopOfferRewardBehaviour,
                             ShopPriceElementBehaviour, ShopRewardAmountsElementBehaviour,
                             ShopRewardAmountsPanelBehaviour, ShopRewardAmountsPanelTrainBehaviour,
                             ShopRewardBigContainerIconElementBehaviour, ShopRewardItemIconsElementBehaviour,
                             ShopRewardItemIconsPanelBehaviour, ShopRewardTrainIconElementBehaviour>();
}
