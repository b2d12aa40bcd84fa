/*
 * Shows the gem offers on sale, followed by the offer wall if the player has one. The tracking
 * event lists the price references of the offers; the wall is not part of it.
 */
#include "ui/shop/sections/GemCategoryBehaviour.h"

#include "backend/tracking/EventTracking.h"
#include "model/player/AbTestModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/sections/ShopOffers.h"

OfferCategoryBehaviour::Offers GemCategoryBehaviour::CreateOffers() const {
  return OffersOnSale<GemOffer, OfferGemDefinition>();
}

void GemCategoryBehaviour::Fill() {
  ShopOpenEvent::References references;
  // Each gem offer must have a price with a reference id, as the value is taken without a check.
  for (const Shared<IOffer>& offer : InitOffers()) references.push_back(offer->Price().ReferenceId.value().ToText());
  if (ShopStock::HasOfferWall(*Context())) AddCard(_offerWall).Init();
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGemOffer(references));
}

std::vector<engine::Vector2> GemCategoryBehaviour::CardSizes() const {
  std::vector<engine::Vector2> sizes = OfferCategoryBehaviour::CardSizes();
  // The same condition as in Fill, so that there is one size for each card.
  if (ShopStock::HasOfferWall(*Context())) sizes.push_back(CardParts::SizeOf(*_offerWall));
  return sizes;
}
