/*
 * Decides whether the warehouse can be upgraded now and keeps the badge in step with that.
 * Article, warehouse and population events lead back to the same full check, so no partial result
 * is stored between them.
 */
#include "ui/popups/production/warehouse/WarehouseUpgradeNotificationBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/WarehouseLevelDefinition.h"

bool WarehouseUpgradeNotificationBehaviour::ShouldShow(const PresentationContext& context) {
  const auto warehouse = context.GetModel<IWarehouseModel>();
  const auto next = warehouse->GetNextLevelDefinition();
  // At the top level there is no next definition; testing it first keeps the price lookup from
  // dereferencing null.
  if (!next || !warehouse->HasEnough(next->UpgradePrice())) return false;
  // An active city loop supplies the maximum population, otherwise the stored population article
  // counts. With 120 people and a limit of 100 the check passes; exactly 100 is enough too.
  const std::int32_t people = context.GetModel<ICityLoopModel>()->IsActive()
                                  ? context.GetModel<IPopulationModel>()->MaxCount()
                                  : warehouse->GetAmount(SpecialArticles::Population);
  return people >= next->RequiredPopulationLimit();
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
