#pragma once
#include "ui/framework/lists/PrefabProvider.h"
#include "ui/shop/packs/SpecialOfferBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"

/// One card for each group of special offers; its shop element names the templates.
class SpecialOfferCategoryBehaviour : public ShopCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::SpecialOffer; }
  void Fill() override;
  std::vector<engine::Vector2> CardSizes() const override;

  PrefabProvider<SpecialOfferBehaviour> _offers;

  BOOST_DESCRIBE_CLASS(SpecialOfferCategoryBehaviour, (ShopCategoryBehaviour), (), (), (_offers))
};
