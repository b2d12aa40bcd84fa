/*
 * Runs the tabs of the classic shop and passes the player's choice on to the CityManager. Init
 * keeps the parcel number, which both card handlers send along later, and opens the first
 * category. From then on a click on a tab goes through SelectCategory.
 */
#include "ui/popups/city/shop/CityShopPopupBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityModelEvents.h"
#include "ui/popups/city/shop/CityShopCategoryBehaviour.h"

void CityShopPopupBehaviour::Init(CityShopCategoryOrder initialCategory, std::int32_t selectedParcelNumber) {
  _selectedParcelNumber = selectedParcelNumber;
  for (const auto& button : CategoryButtons) {
    // This has to come before SelectCategory, which turns down a tab that is not active.
    button->Object().SetActive(true);
    button->SetOnClickHandler(engine::Bind<&CityShopPopupBehaviour::OnCategoryButtonClicked>(this));
  }
  SelectCategory(initialCategory);
  // Sent last, when the cards of the first category have been made.
  TriggerEvent(CityModelEvents::OnCityBuildingPopup{});
}

void CityShopPopupBehaviour::SelectCategory(CityShopCategoryOrder category) {
  // The old category is released before any selection changes, since IsSelected is the only record
  // of which one it is.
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

engine::Ref<engine::SceneObject> CityShopPopupBehaviour::FindShopElementById(std::int32_t id) const {
  for (const auto& button : CategoryButtons) {
    if (button->IsSelected()) return button->GetComponent<CityShopCategoryBehaviour>()->FindShopElementById(id);
  }
  return {};
}

void CityShopPopupBehaviour::OnBuyButtonClicked(const CityBuildingShopOffer& offer) {
  Context()->PopupManager->CloseAll();
  // Nothing has been built yet, so the definition's id is passed on; a stored building below goes
  // by its instance id.
  Context()->CityManager->OpenBuildingPanelForBuyNewBuilding(offer.BuildingDefinitionId, _selectedParcelNumber);
}

void CityShopPopupBehaviour::OnBuildButtonClicked(const CityBuildingData& building) {
  Context()->PopupManager->CloseAll();
  Context()->CityManager->OpenBuildingPanelForMoveFromInventory(building.InstanceId(), _selectedParcelNumber);
}
