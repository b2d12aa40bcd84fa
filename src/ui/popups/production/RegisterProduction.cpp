#include "ui/popups/production/RegisterProduction.h"

#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/popups/common/ArticleTiles.h"
#include "ui/popups/production/CityLoopWarehousePopupBehaviour.h"
#include "ui/popups/production/FactoryPopupBehaviour.h"
#include "ui/popups/production/ProductButtons.h"
#include "ui/popups/production/ProductInCreation.h"
#include "ui/popups/production/UpgradeWarehousePopups.h"
#include "ui/popups/production/WarehousePopupBehaviour.h"
#include "ui/popups/production/WarehouseUpgradeNotificationBehaviour.h"

void RegisterProduction() {
  using engine::RegisterComponents;
  RegisterComponents<FactoryPopupBehaviour, FactoryNavigationElementBehaviour, ProductInCreation,
                     SpeedUpButtonBehaviour, OrderSlotBehaviour, FinishedSlotBehaviour>();
  RegisterComponents<ProductButtonBehaviour, ProductInfoBehaviour, ProductInfoArticleBehaviour>();
  RegisterComponents<WarehousePopupBehaviour, CityLoopWarehousePopupBehaviour, WarehouseTabButtonBehaviour,
                     WarehousePopupMaterialsTabBehaviour, WarehousePopupCityToolsTabBehaviour>();
  RegisterComponents<UpgradeWarehousePopupBehaviour, CityLoopUpgradeWarehousePopupBehaviour,
                     WarehousePopupUpgradePanelBehaviour, WarehouseUpgradeNotificationBehaviour>();
}
