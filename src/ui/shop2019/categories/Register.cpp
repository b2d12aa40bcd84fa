/*
 * Makes the shop's category components known to the engine in one call. The daily offer and
 * dispatcher headers only forward-declare the cards that their prefab fields refer to, so the card
 * headers are included here to make those types complete.
 */
#include "ui/shop2019/cards/DailyOfferWideElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019DailyOfferElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019SpecialOfferPackElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopGemsElementBehaviour.h"
#include "ui/shop2019/cards/ShopGoldElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019DailyOfferCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019DispatchersCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019SpecialOffersCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019TrainsCategoryBehaviour.h"
#include "ui/shop2019/categories/ShopGemsCategoryBehaviour.h"
#include "ui/shop2019/categories/ShopGoldCategoryBehaviour.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherPermanentElementBehaviour.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherTemporaryElementBehaviour.h"
#include "ui/shop2019/dispatchers/ShopDispatcherEventElementBehaviour.h"

// The list holds the tabs and two helpers, the card row and the daily offer timer.
// Shop2019CategoryBehaviour itself is absent because it is abstract: IsEmpty and
// InitializeCategory are pure virtual, so it can't be instantiated.
void RegisterUiShop2019Categories() {
  engine::RegisterComponents<Shop2019CategoryRowBehaviour, Shop2019DailyOfferCategoryBehaviour,
                             Shop2019DispatchersCategoryBehaviour, Shop2019RefreshDailyOfferTimeBehaviour,
                             Shop2019SpecialOffersCategoryBehaviour, Shop2019TrainsCategoryBehaviour,
                             ShopGemsCategoryBehaviour, ShopGoldCategoryBehaviour>();
}
