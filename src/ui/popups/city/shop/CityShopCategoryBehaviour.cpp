/*
 * Turns the city model's data into the two card lists of the classic shop. Each category fetches
 * its items, puts them in order and passes them to List with the popup's handler for the button.
 * The inventory also remembers the popup, so that it can build its list again when a building is
 * added while it is shown.
 */
#include "ui/popups/city/shop/CityShopCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/city/CityBuildingModel.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/city/shop/CityShopBuildingElementBehaviour.h"
#include "ui/popups/city/shop/CityShopPopupBehaviour.h"

namespace {

/// New ones first, then the oldest.
bool BuildingComparison(const Shared<CityBuildingData>& first, const Shared<CityBuildingData>& second) {
  // A lower InstanceId counts as older: a new building 9 with the seen ones 7 and 3 gives 9, 3, 7.
  return first->IsNew != second->IsNew ? first->IsNew : first->InstanceId() < second->InstanceId();
}

/// Some buildings are not for sale before a reward has unlocked them.
bool IsForSale(const PresentationContext& context, const CityBuildingShopOffer& offer) {
  const auto building = context.Definitions().Get<CityBuildingDefinition>(offer.BuildingDefinitionId);
  return !building->HasCustomUnlock() || context.GetModel<IUnlockedContentModel>()->IsUnlocked(building->UnlockedBy);
}

}  // namespace

void CityShopShopCategoryBehaviour::InitializeCategory(CityShopPopupBehaviour& shopPopup) {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  auto offers = Context()->GetModel<ICityBuildingModel>()->CalculateBuildingShopOffers(level);
  // Locked offers move behind the others but stay in the list, where their cards show what unlocks
  // them. Both groups keep the order that the model gave them.
  std::stable_partition(offers.begin(), offers.end(), [](const auto& offer) { return IsForSale(*Context(), offer); });
  List(offers, BuyBuildingElement, engine::Bind<&CityShopPopupBehaviour::OnBuyButtonClicked>(&shopPopup));
  MarkShopAsVisited();
}

void CityShopInventoryCategoryBehaviour::InitializeCategory(CityShopPopupBehaviour& shopPopup) {
  _latestShopPopup = &shopPopup;
  auto buildings = Context()->GetModel<ICityBuildingModel>()->GetCityBuildingsInInventory();
  // The card's strategy dereferences the definition, so a building without one must be gone before
  // List.
  std::erase_if(buildings, [](const Shared<CityBuildingData>& building) { return !building->Definition; });
  std::ranges::sort(buildings, BuildingComparison);
  List(buildings, InventoryBuildingElement, engine::Bind<&CityShopPopupBehaviour::OnBuildButtonClicked>(&shopPopup));
}

void CityShopInventoryCategoryBehaviour::OnBuildingAdded(const CityModelEvents::OnCityBuildingAddedEvent& event) {
  const auto building = Context()->GetModel<ICityBuildingModel>()->GetBuildingByInstanceId(event.BuildingInstanceId);
  // A negative parcel number means that the building stands on no parcel. One that went straight
  // onto a parcel does not change this list.
  if (_latestShopPopup && building->ParcelNumber() < 0) InitializeCategory(*_latestShopPopup);
}
