#pragma once
#include "app/presentation/CityManager.h"
#include "engine/ui/Button.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class CityLoopBuildingData;
class CityLoopShopInventoryCategoryBehaviour;
class CityLoopShopShopCategoryBehaviour;
class RegionTabsPanelBehaviour;
struct CityLoopShopOfferData;

/// The building shop of the city that grows by the hour: a tab for each region, named by its ordering, and one for the
/// inventory. It only chooses: the station's city panel buys and places.
class CityLoopShopPopupBehaviour : public GamePopupBehaviour {
 public:
  /// -1 for no parcel.
  void Init(CityShopCategoryOrder initialCategory, std::int32_t selectedParcelNumber);
  void UpdateSelectedRegion(int regionId);
  static bool DoesRegionHaveBuildings(int orderId);
  void OnInventoryClick();
  /// The button of that card in the shown list; may be none.
  engine::Ref<engine::SceneObject> FindShopElementById(std::int32_t id) const;
  /// Says so when there is none.
  static bool CheckEmptyParcel();
  void OnBuyButtonClicked(const CityLoopShopOfferData& offer);
  void OnBuildButtonClicked(const CityLoopBuildingData& building);

 private:
  /// Closes all popups when a parcel is free.
  bool TryLeaveForTheCity();

  engine::Ref<engine::Transform> ShopItemsParent;
  engine::Ref<RegionTabsPanelBehaviour> RegionTabsPanel;
  engine::Ref<engine::Button> InventoryButton;
  engine::Ref<CityLoopShopShopCategoryBehaviour> ShopCategory;
  engine::Ref<CityLoopShopInventoryCategoryBehaviour> InventoryCategoryBehaviour;
  std::int32_t _selectedParcelNumber = -1;

  BOOST_DESCRIBE_CLASS(CityLoopShopPopupBehaviour, (GamePopupBehaviour), (OnInventoryClick), (),
                       (ShopItemsParent, RegionTabsPanel, InventoryButton, ShopCategory, InventoryCategoryBehaviour))
};
