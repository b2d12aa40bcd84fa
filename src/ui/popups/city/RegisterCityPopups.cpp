/*
 * Registers the components of both city shops, the info and parcel popups and the skin choice with
 * the engine. One call runs four registrations in a row, grouped by the part of the interface they
 * belong to.
 */
#include "ui/popups/city/RegisterCityPopups.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/popups/city/CancelUpgradeTaskPopupBehaviour.h"
#include "ui/popups/city/CityLoopInfoPopupBase.h"
#include "ui/popups/city/CityLoopParcelPopupBehaviour.h"
#include "ui/popups/city/LocationSkinSelectionPopupBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopBuildingElementBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopCategoryBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopPopupBehaviour.h"
#include "ui/popups/city/shop/CityShopBuildingElementBehaviour.h"
#include "ui/popups/city/shop/CityShopCategoryBehaviour.h"
#include "ui/popups/city/shop/CityShopConditionBehaviour.h"
#include "ui/popups/city/shop/CityShopPopupBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"

void RegisterCityPopups() {
  using engine::RegisterComponents;
  // Shared bases such as CityShopElementBehaviour are not listed, only the classes built on them.
  // CityShopPriceArticleBehaviour is a base too, but this shop's card uses it directly as its
  // price prefab.
  RegisterComponents<CityShopPopupBehaviour, CityShopCategoryButtonBehaviour, CityShopShopCategoryBehaviour,
                     CityShopInventoryCategoryBehaviour, CityShopBuildingElementBehaviour, CityShopConditionBehaviour,
                     CityShopPriceArticleBehaviour>();
  // This shop has no condition class, because its card shows a missing level through its own kind
  // of price article.
  RegisterComponents<CityLoopShopPopupBehaviour, CityLoopShopShopCategoryBehaviour,
                     CityLoopShopInventoryCategoryBehaviour, CityLoopShopBuildingElementBehaviour,
                     CityLoopShopPriceArticleBehaviour>();
  RegisterComponents<CityLoopParcelInfoPopupBehaviour, CityLoopShipTradeInfoPopupBehaviour,
                     CityLoopUpgradeInfoPopupBehaviour, CityLoopUpgradeWarehouseInfoPopupBehaviour>();
  // The last two belong together: the popup makes its cells from a LocationSkinSelectorBehaviour
  // prefab.
  RegisterComponents<CityLoopParcelPopupBehaviour, ParcelNavigationElementBehaviour, CancelUpgradeTaskPopupBehaviour,
                     LocationSkinSelectionPopupBehaviour, LocationSkinSelectorBehaviour>();
}
