/*
 * Makes the components of the two city shops known to the engine in one call, for the city shop
 * and the city loop shop alike.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/popups/city/shop/CityLoopShopBuildingElementBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopCategoryBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopPopupBehaviour.h"
#include "ui/popups/city/shop/CityShopBuildingElementBehaviour.h"
#include "ui/popups/city/shop/CityShopCategoryBehaviour.h"
#include "ui/popups/city/shop/CityShopConditionBehaviour.h"
#include "ui/popups/city/shop/CityShopPopupBehaviour.h"
#include "ui/popups/city/shop/CityShopPriceArticleBehaviour.h"

void RegisterUiPopupsCityShop() {
  // The list names classes, not headers: one header can bring several of them. A new component
  // needs its class here as well as its include above.
  engine::RegisterComponents<
      CityLoopShopBuildingElementBehaviour, CityLoopShopInventoryCategoryBehaviour, CityLoopShopPopupBehaviour,
      CityLoopShopPriceArticleBehaviour, CityLoopShopShopCategoryBehaviour, CityShopBuildingElementBehaviour,
      CityShopCategoryButtonBehaviour, CityShopConditionBehaviour, CityShopInventoryCategoryBehaviour,
      CityShopPopupBehaviour, CityShopPriceArticleBehaviour, CityShopShopCategoryBehaviour>();
}
