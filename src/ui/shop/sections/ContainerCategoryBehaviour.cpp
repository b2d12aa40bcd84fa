/*
 * Turns each container row that the shop model picks into an offer, has the base class make the
 * cards, and reports the opening of the section with the offers' ids.
 */
#include "ui/shop/sections/ContainerCategoryBehaviour.h"

#include "backend/tracking/EventTracking.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/sections/ShopOffers.h"

OfferCategoryBehaviour::Offers ContainerCategoryBehaviour::CreateOffers() const {
  Offers offers;
  for (const auto& row : Context()->GetModel<IShopModel>()->GetMostSuitableContainersPerOffer()) {
    offers.push_back(MakeShared<ContainerOffer>(*Context(), row, _offerColor));
  }
  return offers;
}

void ContainerCategoryBehaviour::Fill() {
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateContainers(IdsOf(InitOffers())));
}
