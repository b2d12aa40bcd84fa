/*
 * Opens the warehouse popup that fits the state of the city loop, and steers the building panel of
 * the station screen. The panel is not kept here: Panel asks the screen manager for it on every
 * call. Methods that open it for a building go through ShowPanel, which activates it first, while
 * the blocking query leaves the screen as it is.
 */
#include "app/managers/CityManager.h"

#include "app/managers/ScreenManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/city/CityLoopModel.h"
#include "ui/framework/screens/UIScreenBehaviour.h"
#include "ui/hud/city/ICityBuildingPanel.h"
#include "ui/popups/production/CityLoopWarehousePopupBehaviour.h"
#include "ui/popups/production/WarehousePopupBehaviour.h"

void CityManager::OpenWarehouse() {
  // The city loop has a warehouse popup class of its own, so the model is asked at each opening
  // and a change of state takes effect the next time.
  if (Context().GetModel<ICityLoopModel>()->IsActive()) {
    Context().PopupManager->Open<CityLoopWarehousePopupBehaviour>();
  } else {
    Context().PopupManager->Open<WarehousePopupBehaviour>();
  }
}

void CityManager::OpenCityShopPopup(CityShopCategoryOrder, std::int32_t) {
  // AWAITS(CityShopPopupBehaviour): open it, or CityLoopShopPopupBehaviour while ICityLoopModel::IsActive, with both
  // arguments.
}

bool CityManager::IsCityShopPopupVisible() const {
  // AWAITS(CityShopPopupBehaviour): whether it or CityLoopShopPopupBehaviour is visible.
  return false;
}

void CityManager::CloseCityShopPopup() {
  // AWAITS(CityShopPopupBehaviour): close it, or CityLoopShopPopupBehaviour while ICityLoopModel::IsActive.
}

engine::Ref<engine::SceneObject> CityManager::FindShopObjectForTutorialById(std::int32_t) const {
  // AWAITS(CityShopPopupBehaviour): its FindShopElementById, or that of CityLoopShopPopupBehaviour while
  // ICityLoopModel::IsActive.
  return {};
}

bool CityManager::TryOpenBuildingPanelForExistingBuilding(engine::Ref<engine::Transform> buildingTransform,
                                                          std::int32_t instanceId) {
  ICityBuildingPanel& panel = ShowPanel();
  // A blocking panel is not given the new building, and false tells the caller so. The panel has
  // been activated in either case, because ShowPanel ran before this check.
  if (panel.ShouldBlockUi()) return false;
  panel.InitForExistingBuilding(instanceId, std::move(buildingTransform));
  return true;
}

void CityManager::OpenBuildingPanelForBuyNewBuilding(std::int32_t id, std::int32_t parcel) {
  ShowPanel().InitForBuyNewBuilding(id, parcel);
}

void CityManager::OpenBuildingPanelForMoveFromInventory(std::int32_t instanceId, std::int32_t parcel) {
  ShowPanel().InitForMoveFromInventoryBuilding(instanceId, parcel);
}

void CityManager::OnParcelClicked(std::int32_t parcel) { Panel()->OnParcelClicked(parcel); }

bool CityManager::IsBuildingPanelBlocking() const {
  const auto panel = Panel();
  // Without a panel nothing can block, so the answer is false. The query uses Panel and not
  // ShowPanel, since merely asking must not bring the panel up.
  return panel && panel->ShouldBlockUi();
}

engine::Ref<ICityBuildingPanel> CityManager::Panel() const {
  return Context().ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>()->GetActiveCityBuildingPanel();
}

ICityBuildingPanel& CityManager::ShowPanel() {
  // Activation has to come first: Panel fetches the active building panel, and its result is
  // dereferenced right after.
  Context().ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>()->SetCityPanelActive();
  return *Panel();
}
