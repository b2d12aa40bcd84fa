/*
 * Builds the two card lists of the CityLoop shop: the offers of one region and the buildings in
 * the inventory. Each sorts what the model returns, hands it to List and binds the card buttons to
 * the popup. The inventory also builds itself again when a building is added to it.
 */
#include "ui/popups/city/shop/CityLoopShopCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "ui/popups/city/shop/CityLoopShopBuildingElementBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopPopupBehaviour.h"

void CityLoopShopShopCategoryBehaviour::InitializeCategory(CityLoopShopPopupBehaviour& shopPopup,
                                                           std::int32_t regionId) {
  auto offers = Context()->GetModel<ICityLoopModel>()->GetBuildingsShopOffersForRegion(regionId);
  // The sort is stable, so offers with the same unlock level keep the order in which the model
  // gave them.
  std::ranges::stable_sort(offers, {}, [](const Shared<CityLoopShopOfferData>& offer) { return offer->UnlockLevel(); });
  List(offers, BuyBuildingElement, engine::Bind<&CityLoopShopPopupBehaviour::OnBuyButtonClicked>(&shopPopup));
  MarkShopAsVisited();
}

void CityLoopShopInventoryCategoryBehaviour::InitializeCategory(CityLoopShopPopupBehaviour& shopPopup) {
  _latestShopPopup = &shopPopup;
  auto buildings = Context()->GetModel<ICityLoopModel>()->GetBuildingsInInventory();
  // Levels 2, 5, 3 come out as 5, 3, 2, and equal levels keep the model's order.
  std::ranges::stable_sort(buildings, std::greater(),
                           [](const Shared<CityLoopBuildingData>& building) { return building->Level(); });
  List(buildings, InventoryBuildingElement,
       engine::Bind<&CityLoopShopPopupBehaviour::OnBuildButtonClicked>(&shopPopup));
}

void CityLoopShopInventoryCategoryBehaviour::OnBuildingAdded(const CityModelEvents::OnCityBuildingAddedEvent& event) {
  const auto building = Context()->GetModel<ICityLoopModel>()->GetBuildingByInstanceId(event.BuildingInstanceId);
  // A rebuild needs a popup remembered from an earlier InitializeCategory, a building that the
  // model knows, and a negative parcel number, which marks one that is not placed.
  if (_latestShopPopup && building && building->ParcelNumber() < 0) InitializeCategory(*_latestShopPopup);
}
