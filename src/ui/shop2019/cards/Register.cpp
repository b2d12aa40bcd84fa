/*
 * Registers the shop's concrete card components with the engine in a single call. Some of the
 * included types aren't in the list: card headers only forward-declare them behind engine::Ref,
 * and here they are complete where the registration templates are instantiated.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/ShowOfferButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/shop2019/cards/DailyOfferWideElementBehaviour.h"
#include "ui/shop2019/cards/GenericSpecialOfferElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019DailyOfferElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019SpecialOfferPackElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopGemsElementBehaviour.h"
#include "ui/shop2019/cards/ShopGoldElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideElementBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideElementGuanoBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideSingleContainerElementBehaviour.h"
#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"

// A new card has to be added to this list, with its header included above.
// OfferWideElementBehaviour isn't listed because its OnBuyButtonClicked is pure virtual, so it
// can't be created itself.
void RegisterUiShop2019Cards() {
  engine::RegisterComponents<DailyOfferWideElementBehaviour, GenericSpecialOfferElementBehaviour,
                             Shop2019DailyOfferElementBehaviour, Shop2019SpecialOfferPackElementBehaviour,
                             Shop2019TrainContainerElementBehaviour, ShopGemsElementBehaviour, ShopGoldElementBehaviour,
                             ShopOfferWallElementBehaviour, SpecialOfferWideElementBehaviour,
                             SpecialOfferWideElementGuanoBehaviour, SpecialOfferWideSingleContainerElementBehaviour>();
}
