/*
 * Registers the component types of the warehouse popups, tabs and buttons with the engine in a
 * single call.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/popups/common/ArticleBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/production/warehouse/CityLoopUpgradeWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/CityLoopWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/UpgradeWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/WarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/WarehousePopupTabBehaviourBase.h"
#include "ui/popups/production/warehouse/WarehousePopupUpgradePanelBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseTabButtonBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseUpgradeNotificationBehaviour.h"

void RegisterUiPopupsProductionWarehouse() {
  // UpgradeWarehousePopupBase, WarehouseListenerBehaviour and WarehousePopupTabBehaviourBase are
  // not listed, since they are abstract; their concrete subclasses are. WarehouseCapacityBar and
  // WarehouseGrid are plain structs that live as fields inside listed components, so they need no
  // entry either.
  engine::RegisterComponents<
      CityLoopUpgradeWarehousePopupBehaviour, CityLoopWarehousePopupBehaviour, UpgradeWarehousePopupBehaviour,
      WarehousePopupBehaviour, WarehousePopupCityToolsTabBehaviour, WarehousePopupMaterialsTabBehaviour,
      WarehousePopupUpgradePanelBehaviour, WarehouseTabButtonBehaviour, WarehouseUpgradeNotificationBehaviour>();
}
