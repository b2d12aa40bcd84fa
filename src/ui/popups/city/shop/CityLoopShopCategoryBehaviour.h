#pragma once
#include "app/presentation/PresentationContext.h"
#include "model/city/CityModelEvents.h"
#include "ui/popups/city/shop/CityShopListBehaviour.h"

class CityLoopShopBuildingElementBehaviour;
class CityLoopShopPopupBehaviour;

/// One of the two lists of the growing city's shop; only one is shown at a time.
class CityLoopShopCategoryBehaviour : public CityShopListBehaviour {
 public:
  void SetActive(bool isActive) { Object().SetActive(isActive); }

  BOOST_DESCRIBE_CLASS(CityLoopShopCategoryBehaviour, (CityShopListBehaviour), (), (), ())
};

/// The buildings that one region offers, by the level that unlocks them.
class CityLoopShopShopCategoryBehaviour : public CityLoopShopCategoryBehaviour {
 public:
  void InitializeCategory(CityLoopShopPopupBehaviour& shopPopup, std::int32_t regionId);

 private:
  engine::Ref<CityLoopShopBuildingElementBehaviour> BuyBuildingElement;

  BOOST_DESCRIBE_CLASS(CityLoopShopShopCategoryBehaviour, (CityLoopShopCategoryBehaviour), (), (), (BuyBuildingElement))
};

/// The player's buildings that stand on no parcel, the highest level first.
class CityLoopShopInventoryCategoryBehaviour : public CityLoopShopCategoryBehaviour {
 public:
  void InitializeCategory(CityLoopShopPopupBehaviour& shopPopup);

  void OnEnable() override { RegisterEvent<&CityLoopShopInventoryCategoryBehaviour::OnBuildingAdded>(); }
  void OnDisable() override { UnregisterEvent<&CityLoopShopInventoryCategoryBehaviour::OnBuildingAdded>(); }

 private:
  void OnBuildingAdded(const CityModelEvents::OnCityBuildingAddedEvent& event);

  engine::Ref<CityLoopShopBuildingElementBehaviour> InventoryBuildingElement;
  engine::Ref<CityLoopShopPopupBehaviour> _latestShopPopup;

  BOOST_DESCRIBE_CLASS(CityLoopShopInventoryCategoryBehaviour, (CityLoopShopCategoryBehaviour), (), (),
                       (InventoryBuildingElement))
};
