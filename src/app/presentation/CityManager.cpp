/*
 * Routes requests about the city's warehouse, shop and building panel to whichever city variant is
 * in use. The popup calls ask the city loop model afresh each time and choose one of two popup
 * types by the answer, so nothing about the choice is stored here. The panel calls don't choose:
 * they take whatever panel the station screen reports as active, either as it is or after telling
 * the screen to activate it.
 */
#include "app/presentation/CityManager.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "model/city/CityLoopModel.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/hud/city/ICityBuildingPanel.h"
#include "ui/popups/city/shop/CityLoopShopPopupBehaviour.h"
#include "ui/popups/city/shop/CityShopPopupBehaviour.h"
#include "ui/popups/production/warehouse/CityLoopWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/WarehousePopupBehaviour.h"

namespace {

// The model is dereferenced at once, so the functions that ask this can run only after the
// player's data has loaded.
bool HasCityLoop(const PresentationContext& context) { return context.GetModel<ICityLoopModel>()->IsActive(); }

}  // namespace

void CityManager::OpenWarehouse() {
  if (HasCityLoop(Context())) {
    Context().PopupManager->Open<CityLoopWarehousePopupBehaviour>();
  } else {
    Context().PopupManager->Open<WarehousePopupBehaviour>();
  }
}

// Both popups take the same two arguments, and Init is called on the popup that Open has just
// returned.
void CityManager::OpenCityShopPopup(CityShopCategoryOrder initialCategory, std::int32_t selectedParcelNumber) {
  PopupManager& popups = *Context().PopupManager;
  if (HasCityLoop(Context()))
    return popups.Open<CityLoopShopPopupBehaviour>()->Init(initialCategory, selectedParcelNumber);
  popups.Open<CityShopPopupBehaviour>()->Init(initialCategory, selectedParcelNumber);
}

bool CityManager::IsCityShopPopupVisible() const {
  const PopupManager& popups = *Context().PopupManager;
  // Asks about both types instead of the current city's one, so the answer needs no model.
  return popups.IsVisible<CityShopPopupBehaviour>() || popups.IsVisible<CityLoopShopPopupBehaviour>();
}

void CityManager::CloseCityShopPopup() {
  Context().PopupManager->Close(HasCityLoop(Context()) ? typeid(CityLoopShopPopupBehaviour)
                                                       : typeid(CityShopPopupBehaviour));
}

// The popup is dereferenced unchecked, so the current city's shop has to be there before this is
// called.
engine::Ref<engine::SceneObject> CityManager::FindShopObjectForTutorialById(std::int32_t id) const {
  const PopupManager& popups = *Context().PopupManager;
  return HasCityLoop(Context()) ? popups.Get<CityLoopShopPopupBehaviour>()->FindShopElementById(id)
                                : popups.Get<CityShopPopupBehaviour>()->FindShopElementById(id);
}

bool CityManager::TryOpenBuildingPanelForExistingBuilding(engine::Ref<engine::Transform> buildingTransform,
                                                          std::int32_t instanceId) {
  // The panel is made active before it is asked whether it blocks, so it has been activated even
  // when the result is false. What it was set up for stays untouched in that case, because Init is
  // skipped.
  ICityBuildingPanel& panel = ShowPanel();
  if (panel.ShouldBlockUi()) return false;
  panel.InitForExistingBuilding(instanceId, std::move(buildingTransform));
  return true;
}

// Unlike the call for an existing building, this one and the next set the panel up without asking
// whether it blocks.
void CityManager::OpenBuildingPanelForBuyNewBuilding(std::int32_t id, std::int32_t parcel) {
  ShowPanel().InitForBuyNewBuilding(id, parcel);
}

void CityManager::OpenBuildingPanelForMoveFromInventory(std::int32_t instanceId, std::int32_t parcel) {
  ShowPanel().InitForMoveFromInventoryBuilding(instanceId, parcel);
}

void CityManager::OnParcelClicked(std::int32_t parcel) { Panel()->OnParcelClicked(parcel); }

bool CityManager::IsBuildingPanelOpen() const {
  // Checks the screen as well as the panel, so the question can be asked while there is no station
  // screen; the answer is then false.
  const auto screen = Context().ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>();
  const engine::Ref<ICityBuildingPanel> panel = screen ? screen->GetActiveCityBuildingPanel() : nullptr;
  return panel && panel->IsActiveInHierarchy();
}

void CityManager::CloseBuildingPanel() {
  // The check also keeps Panel() from being called without a station screen.
  if (IsBuildingPanelOpen()) Panel()->Close();
}

bool CityManager::IsBuildingPanelBlocking() const {
  const auto panel = Panel();
  return panel && panel->ShouldBlockUi();
}

// Needs the station screen to exist. The result may be empty, which is why IsBuildingPanelBlocking
// tests it.
engine::Ref<ICityBuildingPanel> CityManager::Panel() const {
  return Context().ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>()->GetActiveCityBuildingPanel();
}

ICityBuildingPanel& CityManager::ShowPanel() {
  // Has to come first: Panel() returns the active panel, and the reference handed out is to that
  // one.
  Context().ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>()->SetCityPanelActive();
  return *Panel();
}
