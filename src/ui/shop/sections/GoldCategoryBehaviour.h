/*
 * A section of gold offers: it chooses the offers and the tracking event, and leaves the cards and
 * their layout to the base class.
 */
#pragma once
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/sections/OfferCategoryBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

class GoldCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Gold; }
  Offers CreateOffers() const override;
  void Fill() override;

  BOOST_DESCRIBE_CLASS(GoldCategoryBehaviour, (OfferCategoryBehaviour), (), (), ())
};
