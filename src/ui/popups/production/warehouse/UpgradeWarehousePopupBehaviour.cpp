/*
 * Fills the upgrade popup whose button bears the first article of the price, while the others are
 * listed as requirements. The button needs enough population and enough of the listed articles;
 * the first article is left to the payment step. Once that is confirmed, the plain upgrade command
 * runs.
 */
#include "ui/popups/production/warehouse/UpgradeWarehousePopupBehaviour.h"

#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"

void UpgradeWarehousePopupBehaviour::InitContent() {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const auto next = warehouse->GetNextLevelDefinition();
  // Without a next level there is no price to show, and the code below would dereference an empty
  // row.
  if (!next) return UpgradeButton->SetEnabled(false);

  AdditionalCapacity->Value = std::to_string(next->Capacity);
  const bool hasPeople =
      ShowPopulation(warehouse->GetAmount(SpecialArticles::Population), next->RequiredPopulationLimit());
  const std::span<const ArticleVO> price = next->UpgradePrice();
  // A price of 500 of A, 10 of B and 5 of C puts 500 of A on the button and lists B and C. An
  // empty price shows Free with 0.
  const ArticleVO first = price.empty() ? ArticleVO{SpecialArticles::Free, 0} : price.front();
  // The command takes the whole price: without the rest it would be refused, and the player would not learn why.
  const std::span<const ArticleVO> rest = price.subspan(price.empty() ? 0 : 1);
  InitRequirements(rest);
  UpgradeButton->InitBuyWithArticles(first, [this, first] { OnUpgradeButtonClick(first); })
      .SetEnabled(hasPeople && warehouse->HasEnough(rest));
  // Too few people also mark the price as missing; too few listed articles only disable the
  // button.
  if (!hasPeople) UpgradeButton->ShowPriceAsMissing();
}

void UpgradeWarehousePopupBehaviour::OnUpgradeButtonClick(ArticleVO price) {
  Context()->PaymentConfirmationManager->PayForAction(
      price, engine::Delegate<>([this] { OnUpgradeConfirmed(false); }).OwnedBy(this),
      LocalizationProvider::Translate("GUI030", price.Amount));
}
