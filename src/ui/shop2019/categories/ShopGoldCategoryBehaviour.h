/*
 * Declares the gold category, which needs a single card prefab and is empty when there are no gold
 * offers.
 */
#pragma once
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

class ShopGoldElementBehaviour;

class ShopGoldCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  engine::Ref<ShopGoldElementBehaviour> GoldShopElementPrefab;

  bool IsEmpty() const override;
  void InitializeCategory() override;

  BOOST_DESCRIBE_CLASS(ShopGoldCategoryBehaviour, (Shop2019CategoryBehaviour), (GoldShopElementPrefab), (), ())
};
