/*
 * A section of gem offers with one extra card at the end. Whether that card appears is asked both
 * when filling and when measuring, and the two must agree.
 */
#pragma once
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/sections/OfferCategoryBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

/// The offer wall comes after the packs.
class GemCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Gem; }
  Offers CreateOffers() const override;
  void Fill() override;
  std::vector<engine::Vector2> CardSizes() const override;

  // The template of the extra card, also measured for its size.
  engine::Ref<ShopOfferWallElementBehaviour> _offerWall;

  BOOST_DESCRIBE_CLASS(GemCategoryBehaviour, (OfferCategoryBehaviour), (), (), (_offerWall))
};
