#include "ui/popups/city/RegisterCityPopups.h"

#include "graph/runtime/OstrelController.h"
#include "ui/popups/city/CancelUpgradeTaskPopupBehaviour.h"
#include "ui/popups/city/CityLoopInfoPopups.h"
#include "ui/popups/city/CityLoopParcelPopupBehaviour.h"
#include "ui/popups/city/LocationSkinSelectionPopupBehaviour.h"
#include "ui/popups/common/ArticleTiles.h"

void RegisterCityPopups() {
  using engine::RegisterComponents;
  RegisterComponents<CityLoopParcelInfoPopupBehaviour, CityLoopShipTradeInfoPopupBehaviour,
                     CityLoopUpgradeInfoPopupBehaviour, CityLoopUpgradeWarehouseInfoPopupBehaviour>();
  RegisterComponents<CityLoopParcelPopupBehaviour, ParcelNavigationElementBehaviour, CancelUpgradeTaskPopupBehaviour,
                     LocationSkinSelectionPopupBehaviour, LocationSkinSelectorBehaviour>();
}
