#pragma once
#include "model/shop/ShopModel.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/sections/OfferCategoryBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

/// While it is in view it asks for the next offer when this one ends, and shows that when it comes.
class DailyCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Daily; }
  Offers CreateOffers() const override;
  void Fill() override;
  void OnReturnToPool() override;
  void Refill();
  void OnDailyOfferReceived(const ShopModel::OnDailyOfferReceivedEvent&) { Refill(); }

  BOOST_DESCRIBE_CLASS(DailyCategoryBehaviour, (OfferCategoryBehaviour), (), (), ())
};
