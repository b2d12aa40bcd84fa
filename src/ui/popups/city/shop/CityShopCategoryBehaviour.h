/*
 * Defines the tabs of the classic shop and the categories behind them. A tab and its category sit
 * on the same object, where the popup finds the category with GetComponent. On a change it calls
 * UninitializeCategory on the selected one, then InitializeCategory on the chosen one, and passes
 * itself along as the target of the card buttons.
 */
#pragma once
#include "app/presentation/CityManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/city/CityModelEvents.h"
#include "ui/framework/tabs/TabButtonBehaviour.h"
#include "ui/popups/city/shop/CityShopListBehaviour.h"

class CityShopBuildingElementBehaviour;
class CityShopPopupBehaviour;

BOOST_DESCRIBE_ENUM(CityShopCategoryOrder, None, Shop, Inventory)

/// Its object also carries the category that it selects.
class CityShopCategoryButtonBehaviour : public TabButtonBehaviour<CityShopCategoryOrder> {
  BOOST_DESCRIBE_CLASS(CityShopCategoryButtonBehaviour, (TabButtonBehaviour<CityShopCategoryOrder>), (), (), ())
};

class CityShopCategoryBehaviour : public CityShopListBehaviour {
 public:
  // May run again without UninitializeCategory in between, as when a building is added, so it has
  // to replace the earlier cards and not add to them.
  virtual void InitializeCategory(CityShopPopupBehaviour& shopPopup) = 0;
  // Also called when the selected tab is chosen again, just before it is initialized anew.
  virtual void UninitializeCategory() {}

  BOOST_DESCRIBE_CLASS(CityShopCategoryBehaviour, (CityShopListBehaviour), (), (), ())
};

/// The buildings that the player can buy.
class CityShopShopCategoryBehaviour : public CityShopCategoryBehaviour {
  void InitializeCategory(CityShopPopupBehaviour& shopPopup) override;

  engine::Ref<CityShopBuildingElementBehaviour> BuyBuildingElement;

  BOOST_DESCRIBE_CLASS(CityShopShopCategoryBehaviour, (CityShopCategoryBehaviour), (), (), (BuyBuildingElement))
};

/// The player's buildings that stand on no parcel, the new ones first.
class CityShopInventoryCategoryBehaviour : public CityShopCategoryBehaviour {
 public:
  // Must stay paired with OnDisable, so that the category hears of added buildings only while it
  // is enabled.
  void OnEnable() override { RegisterEvent<&CityShopInventoryCategoryBehaviour::OnBuildingAdded>(); }
  void OnDisable() override { UnregisterEvent<&CityShopInventoryCategoryBehaviour::OnBuildingAdded>(); }

 private:
  // Private here, because the popup calls it through the base class.
  void InitializeCategory(CityShopPopupBehaviour& shopPopup) override;
  // Without a popup OnBuildingAdded leaves the list alone.
  void UninitializeCategory() override { _latestShopPopup = nullptr; }
  void OnBuildingAdded(const CityModelEvents::OnCityBuildingAddedEvent& event);

  engine::Ref<CityShopBuildingElementBehaviour> InventoryBuildingElement;
  engine::Ref<CityShopPopupBehaviour> _latestShopPopup;  ///< none while another category is shown

  BOOST_DESCRIBE_CLASS(CityShopInventoryCategoryBehaviour, (CityShopCategoryBehaviour), (), (),
                       (InventoryBuildingElement))
};
