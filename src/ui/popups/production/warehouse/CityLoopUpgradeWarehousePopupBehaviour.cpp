/*
 * Fills the city loop's upgrade popup from the next warehouse level. The base's OnOpenPopup calls
 * InitContent; a click then sends the whole price to the payment confirmation, which answers
 * through the base's OnUpgradeConfirmed.
 */
#include "ui/popups/production/warehouse/CityLoopUpgradeWarehousePopupBehaviour.h"

#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/city/CityLoopInfoPopupBase.h"

void CityLoopUpgradeWarehousePopupBehaviour::InitContent() {
  HelpButton->OnClick.Set([] { Context()->PopupManager->Open<CityLoopUpgradeWarehouseInfoPopupBehaviour>(); });
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const auto next = warehouse->GetNextLevelDefinition();
  // Shows the gain and not the total: going from 100 to 150 reads "+50".
  AdditionalCapacity->Value = next ? fmt::format("+{}", next->Capacity - warehouse->Capacity()) : "";
  // Testing next first keeps its population limit from being read at the top level. Missing
  // articles do not disable the button.
  UpgradeButton->Interactable =
      next && ShowPopulation(Context()->GetModel<IPopulationModel>()->MaxCount(), next->RequiredPopulationLimit());
  if (!next) return;
  // Captures next by value, because the local is gone by the time of the click.
  UpgradeButton->OnClick.Set([this, next] { OnUpgradeButtonClicked(next->UpgradePrice()); });
  InitRequirements(next->UpgradePrice());
}

void CityLoopUpgradeWarehousePopupBehaviour::OnUpgradeButtonClicked(std::span<const ArticleVO> price) {
  Context()->PaymentConfirmationManager->PayInArticles(
      price, engine::Bind<&CityLoopUpgradeWarehousePopupBehaviour::OnUpgradeConfirmed>(this));
}
