/*
 * Fills the two warehouse upgrade popups, one for the main city and one for the city loop, and
 * starts the upgrade command after payment. The base writes the current capacity on opening and
 * then lets the derived popup fill in the next level, its population limit and its price. A tap
 * goes through the payment manager, whose callback returns to the base to close the popup and send
 * the command. The two differ in how the price is split and in whether gems can stand in for
 * missing articles.
 */
#include "ui/popups/production/UpgradeWarehousePopups.h"

#include "app/managers/PaymentConfirmationManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/popups/city/CityLoopInfoPopups.h"
#include "ui/popups/common/ArticleTiles.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/RichTextUtils.h"

void UpgradeWarehousePopupBase::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  CurrentCapacity->Value = std::to_string(Context()->GetModel<IWarehouseModel>()->Capacity());
  // Comes last, so the derived popup fills its part after the common part is in place.
  InitContent();
}

// Writes the count and also gives the verdict. With 80 of 100 the 80 is coloured and the result is
// false; with 100 of 100 it stays plain and the result is true.
bool UpgradeWarehousePopupBase::ShowPopulation(std::int32_t have, std::int32_t need) {
  const std::string count = std::to_string(have);
  PopulationCountText->Value =
      fmt::format("{} / {}", have < need ? RichTextUtils::Colorize(count, NotEnoughPopulationColor) : count, need);
  return have >= need;
}

void UpgradeWarehousePopupBase::InitRequirements(std::span<const ArticleVO> articles) {
  // The old tiles go back first, so a second call replaces the list and doesn't lengthen it.
  ObjectPool::ReturnChildrenInstancesToPool(*RequirementsParent, RequirementPrefab);
  for (const ArticleVO& article : articles)
    ObjectPool::RetrieveInstanceFromPool(*RequirementsParent, RequirementPrefab).Init(article, true);
}

void UpgradeWarehousePopupBase::OnUpgradeConfirmed(bool forGems) {
  // Closes before the command runs, so the popup goes away whatever the command's result is.
  OnClosePopup();
  if (forGems) return Context()->ProcessCommand(UpgradeWarehouseForGemsInput{});
  Context()->ProcessCommand(UpgradeWarehouseInput{});
}

void UpgradeWarehousePopupBehaviour::InitContent() {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const auto next = warehouse->GetNextLevelDefinition();
  // At the highest level there is nothing to buy. The button is disabled and the other fields stay
  // untouched.
  if (!next) return UpgradeButton->SetEnabled(false);

  AdditionalCapacity->Value = std::to_string(next->Capacity);
  const bool hasPeople =
      ShowPopulation(warehouse->GetAmount(SpecialArticles::Population), next->RequiredPopulationLimit());
  const std::span<const ArticleVO> price = next->UpgradePrice();
  // The button carries the first article of the price and the others become requirement tiles. A
  // price of three articles gives one on the button and two tiles; an empty price gives a free
  // button and no tiles.
  const ArticleVO first = price.empty() ? ArticleVO{SpecialArticles::Free, 0} : price.front();
  // The command takes the whole price: without the rest it would be refused, and the player would not learn why.
  const std::span<const ArticleVO> rest = price.subspan(price.empty() ? 0 : 1);
  InitRequirements(rest);
  // The stock check covers the rest alone. The first article is left to the payment manager, which
  // gets it on the tap.
  UpgradeButton->InitBuyWithArticles(first, [this, first] { OnUpgradeButtonClick(first); })
      .SetEnabled(hasPeople && warehouse->HasEnough(rest));
  // Too few people is marked on the price as well, even where the player could pay it.
  if (!hasPeople) UpgradeButton->Price.Text->Color = UpgradeButton->NotEnoughPriceColor;
}

void UpgradeWarehousePopupBehaviour::OnUpgradeButtonClick(ArticleVO price) {
  Context()->PaymentConfirmationManager->PayForAction(
      price, engine::Delegate<>([this] { OnUpgradeConfirmed(false); }).OwnedBy(this),
      LocalizationProvider::Translate("GUI030", price.Amount));
}

void CityLoopUpgradeWarehousePopupBehaviour::InitContent() {
  HelpButton->OnClick.Set([] { Context()->PopupManager->Open<CityLoopUpgradeWarehouseInfoPopupBehaviour>(); });
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const auto next = warehouse->GetNextLevelDefinition();
  // Shows the gain and not the new total: from 100 to 150 it reads "+50". Without a next level it
  // is blank.
  AdditionalCapacity->Value = next ? fmt::format("+{}", next->Capacity - warehouse->Capacity()) : "";
  // Without a next level the population is not evaluated at all, so its text keeps what it had.
  // The count is the population model's maximum, not an amount from the warehouse.
  UpgradeButton->Interactable =
      next && ShowPopulation(Context()->GetModel<IPopulationModel>()->MaxCount(), next->RequiredPopulationLimit());
  if (!next) return;
  // The handler captures the definition, so the price is still at hand when the tap comes.
  UpgradeButton->OnClick.Set([this, next] { OnUpgradeButtonClicked(next->UpgradePrice()); });
  InitRequirements(next->UpgradePrice());
}

void CityLoopUpgradeWarehousePopupBehaviour::OnUpgradeButtonClicked(std::span<const ArticleVO> price) {
  const auto missing = Context()->GetModel<IWarehouseModel>()->GetMissing(price);
  // Settled at the tap and captured by value, so the command that follows matches the payment the
  // player was asked for.
  const bool forGems = missing && missing->IsValid();
  Context()->PaymentConfirmationManager->PayForArticles(
      missing, engine::Delegate<>([this, forGems] { OnUpgradeConfirmed(forGems); }).OwnedBy(this));
}
