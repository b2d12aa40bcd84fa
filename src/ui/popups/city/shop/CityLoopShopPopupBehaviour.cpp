/*
 * Runs the CityLoop shop popup, which shows either the offers of a chosen region or the player's
 * inventory. Init finds the region to start with and sets up the region tabs; after that,
 * UpdateSelectedRegion and OnInventoryClick swap the two lists. A click on a card leads to the
 * building panel only if the city has an empty parcel.
 */
#include "ui/popups/city/shop/CityLoopShopPopupBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/RegionDefinition.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopCategoryBehaviour.h"

void CityLoopShopPopupBehaviour::Init(CityShopCategoryOrder initialCategory, std::int32_t selectedParcelNumber) {
  _selectedParcelNumber = selectedParcelNumber;
  // Region 1 is the fallback when no region qualifies. If regions 1, 2 and 4 are unlocked and only
  // 1 and 2 have offers, the result is 2.
  int latestRegion = 1;
  for (const auto& region : Context()->GetModel<IRegionModel>()->GetAvailableRegions({.OnlyUnlocked = true})) {
    if (region->RegionType == RegionType::Regular && DoesRegionHaveBuildings(region->Ordering))
      latestRegion = std::max(latestRegion, region->Ordering);
  }
  RegionTabsPanel->Init(engine::Bind<&CityLoopShopPopupBehaviour::UpdateSelectedRegion>(this), latestRegion,
                        &DoesRegionHaveBuildings);
  // The inventory is opened through its button, as if the player had clicked it. Returning here
  // matters, since UpdateSelectedRegion would switch to the offers.
  if (initialCategory == CityShopCategoryOrder::Inventory) return InventoryButton->Click();
  UpdateSelectedRegion(latestRegion);
}

bool CityLoopShopPopupBehaviour::DoesRegionHaveBuildings(int orderId) {
  return !Context()->GetModel<ICityLoopModel>()->GetBuildingsShopOffersForRegion(orderId).empty();
}

// The other list is hidden before this one is filled, so the two are not shown together.
void CityLoopShopPopupBehaviour::UpdateSelectedRegion(int regionId) {
  InventoryCategoryBehaviour->SetActive(false);
  ShopCategory->SetActive(true);
  ShopCategory->InitializeCategory(*this, regionId);
  TriggerEvent(CityModelEvents::OnCityBuildingPopup{});
}

void CityLoopShopPopupBehaviour::OnInventoryClick() {
  ShopCategory->SetActive(false);
  // Activating the list also lets its OnEnable register for added buildings; hiding it ends that
  // through OnDisable.
  InventoryCategoryBehaviour->SetActive(true);
  InventoryCategoryBehaviour->InitializeCategory(*this);
  TriggerEvent(CityModelEvents::OnCityBuildingPopup{});
}

engine::Ref<engine::SceneObject> CityLoopShopPopupBehaviour::FindShopElementById(std::int32_t id) const {
  return CityShopListBehaviour::FindButton(*ShopItemsParent, id);
}

void CityLoopShopPopupBehaviour::OnBuyButtonClicked(const CityLoopShopOfferData& offer) {
  if (TryLeaveForTheCity())
    Context()->CityManager->OpenBuildingPanelForBuyNewBuilding(offer.OfferId(), _selectedParcelNumber);
}

void CityLoopShopPopupBehaviour::OnBuildButtonClicked(const CityLoopBuildingData& building) {
  if (TryLeaveForTheCity())
    Context()->CityManager->OpenBuildingPanelForMoveFromInventory(building.InstanceId(), _selectedParcelNumber);
}

// Only the answer counts, so the parcel found is dropped. On failure the player has already been
// told, and callers need no message of their own.
bool CityLoopShopPopupBehaviour::CheckEmptyParcel() {
  std::int32_t parcel = 0;
  if (Context()->GetModel<ICityLoopModel>()->TryGetEmptyParcel(parcel)) return true;
  FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI874"), 2);
  return false;
}

bool CityLoopShopPopupBehaviour::TryLeaveForTheCity() {
  // The check comes before closing, so with no empty parcel the shop stays open under the message.
  if (!CheckEmptyParcel()) return false;
  Context()->PopupManager->CloseAll();
  return true;
}
