/*
 * Shows the gold offers that are on sale and reports the opening of the section with their ids.
 */
#include "ui/shop/sections/GoldCategoryBehaviour.h"

#include "backend/tracking/EventTracking.h"
#include "ui/shop/sections/ShopOffers.h"

OfferCategoryBehaviour::Offers GoldCategoryBehaviour::CreateOffers() const {
  return OffersOnSale<GoldOffer, OfferGoldDefinition>();
}

void GoldCategoryBehaviour::Fill() {
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGoldOffer(IdsOf(InitOffers())));
}
