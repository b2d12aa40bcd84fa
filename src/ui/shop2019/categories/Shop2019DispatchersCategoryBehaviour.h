#pragma once
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

class Shop2019DispatcherPermanentElementBehaviour;
class Shop2019DispatcherTemporaryElementBehaviour;
class Shop2019SpecialOfferPackElementBehaviour;
class ShopDispatcherEventElementBehaviour;

/// Dispatchers on special offer, then the permanent one and those for hire.
class Shop2019DispatchersCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  engine::Ref<Shop2019DispatcherPermanentElementBehaviour> PermanentDispatcherShopElementPrefab;
  engine::Ref<Shop2019DispatcherTemporaryElementBehaviour> TemporaryDispatcherShopElementPrefab;
  engine::Ref<ShopDispatcherEventElementBehaviour> EventDispatcherShopElementPrefab;
  engine::Ref<Shop2019SpecialOfferPackElementBehaviour> SpecialOfferPackShopElementPrefab;

  bool IsEmpty() const override { return false; }
  void InitializeCategory() override;

 private:
  /// Returns the references of the packs shown.
  std::vector<std::string> InstantiateSpecialOffers();
  /// Returns the ids of their hire offers.
  std::vector<std::int32_t> InstantiateTemporaryDispatchers();
  void InstantiatePermanentDispatcher();

  BOOST_DESCRIBE_CLASS(Shop2019DispatchersCategoryBehaviour, (Shop2019CategoryBehaviour),
                       (PermanentDispatcherShopElementPrefab, TemporaryDispatcherShopElementPrefab,
                        EventDispatcherShopElementPrefab, SpecialOfferPackShopElementPrefab),
                       (), ())
};
