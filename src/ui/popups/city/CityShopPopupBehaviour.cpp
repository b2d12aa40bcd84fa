/*
 * Runs the city shop popup and fills its category tabs with offers or with buildings from the
 * inventory. SelectCategory finds the tab and has the category component on the same object build
 * its cards. A click on a card comes back to the popup, which closes all popups and opens the
 * building panel with the parcel number kept since Init.
 */
#include "ui/popups/city/CityShopPopupBehaviour.h"

#include "model/player/PlayerModel.h"
#include "ui/popups/city/CityShopBuildingElementBehaviour.h"

void CityShopShopCategoryBehaviour::InitializeCategory(CityShopPopupBehaviour& shopPopup) {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  List(Context()->GetModel<ICityBuildingModel>()->CalculateBuildingShopOffers(level), BuyBuildingElement,
       engine::Bind<&CityShopPopupBehaviour::OnBuyButtonClicked>(&shopPopup));
  MarkShopAsVisited();
}

void CityShopInventoryCategoryBehaviour::InitializeCategory(CityShopPopupBehaviour& shopPopup) {
  // Kept so that OnBuildingAdded can build the list again without being given the popup.
  _latestShopPopup = &shopPopup;
  auto buildings = Context()->GetModel<ICityBuildingModel>()->GetCityBuildingsInInventory();
  // The cards dereference Definition, so buildings without one have to go before the list is made.
  std::erase_if(buildings, [](const Shared<CityBuildingData>& building) { return !building->Definition; });
  // False sorts before true, so new buildings come first and each group is ordered by instance id:
  // a new building 7 stands before a seen building 3. This has to happen before List, because each
  // card clears IsNew.
  std::ranges::sort(buildings, {}, [](const Shared<CityBuildingData>& building) {
    return std::pair(!building->IsNew, building->InstanceId());
  });
  List(buildings, InventoryBuildingElement, engine::Bind<&CityShopPopupBehaviour::OnBuildButtonClicked>(&shopPopup));
}

void CityShopInventoryCategoryBehaviour::OnBuildingAdded(const CityModelEvents::OnCityBuildingAddedEvent& event) {
  const auto building = Context()->GetModel<ICityBuildingModel>()->GetBuildingByInstanceId(event.BuildingInstanceId);
  if (_latestShopPopup && building->ParcelNumber() < 0) InitializeCategory(*_latestShopPopup);
}

void CityShopPopupBehaviour::Init(CityShopCategoryOrder initialCategory, std::int32_t selectedParcelNumber) {
  _selectedParcelNumber = selectedParcelNumber;
  // The buttons are made active before the first selection, since SelectCategory gives up when the
  // wanted button is inactive.
  for (const auto& button : CategoryButtons) {
    button->Object().SetActive(true);
    button->SetOnClickHandler(engine::Bind<&CityShopPopupBehaviour::SelectCategory>(this));
  }
  SelectCategory(initialCategory);
  TriggerEvent(CityModelEvents::OnCityBuildingPopup{});
}

void CityShopPopupBehaviour::SelectCategory(CityShopCategoryOrder category) {
  // The old category is wound up first, while IsSelected still tells which one it was; the next
  // loop changes that.
  for (const auto& button : CategoryButtons) {
    if (button->IsSelected()) button->GetComponent<CityShopCategoryBehaviour>()->UninitializeCategory();
  }
  for (const auto& button : CategoryButtons) {
    const bool isSelected = button->TabCategory == category;
    if (isSelected && !button->Object().IsActive()) return;
    button->SetSelection(isSelected);
    if (isSelected) button->GetComponent<CityShopCategoryBehaviour>()->InitializeCategory(*this);
  }
}

// Ids start from 0 in each list, so only the selected category is searched. Without a selected
// button the result is an empty reference.
engine::Ref<engine::SceneObject> CityShopPopupBehaviour::FindShopElementById(std::int32_t id) const {
  for (const auto& button : CategoryButtons) {
    if (button->IsSelected()) return button->GetComponent<CityShopCategoryBehaviour>()->FindShopElementById(id);
  }
  return {};
}

void CityShopPopupBehaviour::OnBuyButtonClicked(const CityBuildingShopOffer& offer) {
  Context()->PopupManager->CloseAll();
  Context()->CityManager->OpenBuildingPanelForBuyNewBuilding(offer.BuildingDefinitionId, _selectedParcelNumber);
}

void CityShopPopupBehaviour::OnBuildButtonClicked(const CityBuildingData& building) {
  Context()->PopupManager->CloseAll();
  // A stored building already exists and is named by its instance id, while a purchase names a
  // definition.
  Context()->CityManager->OpenBuildingPanelForMoveFromInventory(building.InstanceId(), _selectedParcelNumber);
}
