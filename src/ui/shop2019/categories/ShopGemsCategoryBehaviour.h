/*
 * Declares the gem category, which holds the two card prefabs that InitializeCategory
 * instantiates.
 */
#pragma once
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

class ShopGemsElementBehaviour;
class ShopOfferWallElementBehaviour;

class ShopGemsCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  engine::Ref<ShopGemsElementBehaviour> GemShopElementPrefab;
  engine::Ref<ShopOfferWallElementBehaviour> OfferWallElementBehaviour;

  /* Stays false even without gem offers, unlike the gold category, which looks at its definitions. */
  bool IsEmpty() const override { return false; }
  void InitializeCategory() override;

  BOOST_DESCRIBE_CLASS(ShopGemsCategoryBehaviour, (Shop2019CategoryBehaviour),
                       (GemShopElementPrefab, OfferWallElementBehaviour), (), ())
};
