/*
 * Registers the component classes of the smaller city popups and of the location skin choice with
 * the engine in one call.
 */
#include "graph/runtime/OstrelController.h"
#include "ui/popups/city/CancelUpgradeTaskPopupBehaviour.h"
#include "ui/popups/city/CityLoopInfoPopupBase.h"
#include "ui/popups/city/CityLoopParcelPopupBehaviour.h"
#include "ui/popups/city/LocationSkinSelectionPopupBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"

// The classes are template arguments, so a new entry also needs the header that declares it among
// the includes above.
void RegisterUiPopupsCity() {
  engine::RegisterComponents<CancelUpgradeTaskPopupBehaviour, CityLoopParcelInfoPopupBehaviour,
                             CityLoopParcelPopupBehaviour, CityLoopShipTradeInfoPopupBehaviour,
                             CityLoopUpgradeInfoPopupBehaviour, CityLoopUpgradeWarehouseInfoPopupBehaviour,
                             LocationSkinSelectionPopupBehaviour, LocationSkinSelectorBehaviour,
                             ParcelNavigationElementBehaviour>();
}
