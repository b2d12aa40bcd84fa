#include "ui/popups/production/warehouse/WarehouseUpgradeNotificationBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/WarehouseLevelDefinition.h"

bool WarehouseUpgradeNotificationBehaviour::ShouldShow(const PresentationContext& context) {
  const auto warehouse = context.GetModel<IWarehouseModel>();
  const auto next = warehouse->GetNextLevelDefinition();
  return next && warehouse->HasEnough(next->UpgradePrice()) &&
         context.GetModel<IPopulationModel>()->MaxCount() >= next->RequiredPopulationLimit();
}

void WarehouseUpgradeNotificationBehaviour::OnRegisterEvents() {
  RegisterEvent<&WarehouseUpgradeNotificationBehaviour::OnArticleChanged>();
  RegisterEvent<&WarehouseUpgradeNotificationBehaviour::OnWarehouseChanged>();
  RegisterEvent<&WarehouseUpgradeNotificationBehaviour::OnPopulationChanged>();
}

void WarehouseUpgradeNotificationBehaviour::OnUnregisterEvents() {
  UnregisterEvent<&WarehouseUpgradeNotificationBehaviour::OnArticleChanged>();
  UnregisterEvent<&WarehouseUpgradeNotificationBehaviour::OnWarehouseChanged>();
  UnregisterEvent<&WarehouseUpgradeNotificationBehaviour::OnPopulationChanged>();
}
