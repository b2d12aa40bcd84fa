/*
 * Hands the component types of the factory and warehouse popups to the engine, in four groups
 * passed as template arguments. The headers are included for the full class definitions.
 */
#include "ui/popups/production/RegisterProduction.h"

#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/common/ArticleBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/production/factory/FactoryNavigationElementBehaviour.h"
#include "ui/popups/production/factory/FactoryPopupBehaviour.h"
#include "ui/popups/production/factory/ProductButtonBehaviour.h"
#include "ui/popups/production/factory/ProductInCreation.h"
#include "ui/popups/production/factory/ProductInfoBehaviour.h"
#include "ui/popups/production/warehouse/CityLoopUpgradeWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/CityLoopWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/UpgradeWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/WarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/WarehousePopupTabBehaviourBase.h"
#include "ui/popups/production/warehouse/WarehousePopupUpgradePanelBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseTabButtonBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseUpgradeNotificationBehaviour.h"

// Takes no arguments and returns nothing. The types are fixed at compile time, so a misspelt class
// fails the build and not the popup.
void RegisterProduction() {
  using engine::RegisterComponents;
  // Both concrete kinds of slot are named here. Their common base ProductSlotBehaviour is not,
  // since it is abstract and no object of it can exist.
  RegisterComponents<FactoryPopupBehaviour, FactoryNavigationElementBehaviour, ProductInCreation,
                     SpeedUpButtonBehaviour, OrderSlotBehaviour, FinishedSlotBehaviour>();
  RegisterComponents<ProductButtonBehaviour, ProductInfoBehaviour, ProductInfoArticleBehaviour>();
  // WarehouseGrid and WarehouseCapacityBar have no entry: they are plain structs without a
  // component base.
  RegisterComponents<WarehousePopupBehaviour, CityLoopWarehousePopupBehaviour, WarehouseTabButtonBehaviour,
                     WarehousePopupMaterialsTabBehaviour, WarehousePopupCityToolsTabBehaviour>();
  // Both upgrade popups need their entry, as the capacity bar opens one or the other depending on
  // the active city.
  RegisterComponents<UpgradeWarehousePopupBehaviour, CityLoopUpgradeWarehousePopupBehaviour,
                     WarehousePopupUpgradePanelBehaviour, WarehouseUpgradeNotificationBehaviour>();
}
