#include "ui/popups/city/RegisterCityPopups.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/popups/city/CancelUpgradeTaskPopupBehaviour.h"
#include "ui/popups/city/CityLoopInfoPopups.h"
#include "ui/popups/city/CityLoopParcelPopupBehaviour.h"
#include "ui/popups/city/CityLoopShopBuildingElementBehaviour.h"
#include "ui/popups/city/CityLoopShopPopupBehaviour.h"
#include "ui/popups/city/CityShopBuildingElementBehaviour.h"
#include "ui/popups/city/CityShopPopupBehaviour.h"
#include "ui/popups/city/LocationSkinSelectionPopupBehaviour.h"
#include "ui/popups/common/ArticleTiles.h"

void RegisterCityPopups() {
  using engine::RegisterComponents;
  RegisterComponents<CityShopPopupBehaviour, CityShopCategoryButtonBehaviour, CityShopShopCategoryBehaviour,
                     CityShopInventoryCategoryBehaviour, CityShopBuildingElementBehaviour, CityShopConditionBehaviour,
                     CityShopPriceArticleBehaviour>();
  RegisterComponents<CityLoopShopPopupBehaviour, CityLoopShopShopCategoryBehaviour,
                     CityLoopShopInventoryCategoryBehaviour, CityLoopShopBuildingElementBehaviour,
                     CityLoopShopPriceArticleBehaviour>();
  RegisterComponents<CityLoopParcelInfoPopupBehaviour, CityLoopShipTradeInfoPopupBehaviour,
                     CityLoopUpgradeInfoPopupBehaviour, CityLoopUpgradeWarehouseInfoPopupBehaviour>();
  RegisterComponents<CityLoopParcelPopupBehaviour, ParcelNavigationElementBehaviour, CancelUpgradeTaskPopupBehaviour,
                     LocationSkinSelectionPopupBehaviour, LocationSkinSelectorBehaviour>();
}
