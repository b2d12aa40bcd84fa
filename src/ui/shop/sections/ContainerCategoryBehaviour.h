/*
 * A section of container offers that supplies just its offers and its tracking; the sorting, the
 * cards and their sizes come from the base class.
 */
#pragma once
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/sections/OfferCategoryBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

class ContainerCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Container; }
  Offers CreateOffers() const override;
  void Fill() override;

  BOOST_DESCRIBE_CLASS(ContainerCategoryBehaviour, (OfferCategoryBehaviour), (), (), ())
};
