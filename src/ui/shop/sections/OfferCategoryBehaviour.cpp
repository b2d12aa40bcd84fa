/*
 * Turns the offers that a derived section creates into cards, highest priority first, and keeps
 * each card under its offer's id for GetOffer to look up. InitOffers sorts a copy and returns the
 * list as created, so callers must not take its order for that of the cards. CardSizes measures
 * the prefabs without making cards.
 */
#include "ui/shop/sections/OfferCategoryBehaviour.h"

#include "model/player/AbTestModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/sections/ShopOffers.h"

OfferCategoryBehaviour::Offers OfferCategoryBehaviour::InitOffers() {
  const Offers offers = CreateOffers();
  Offers sorted = offers;
  // Stable, so offers of equal priority keep the order that CreateOffers gave them.
  std::ranges::stable_sort(sorted, OfferComparer());
  _offers.clear();
  for (std::size_t index = 0; index < sorted.size(); ++index) {
    ShopOfferBehaviour& card = AddCard(PrefabAt(index));
    card.Init(sorted[index]);
    _offers[sorted[index]->Id()] = &card;
  }
  return offers;
}

std::vector<engine::Vector2> OfferCategoryBehaviour::CardSizes() const {
  std::vector<engine::Vector2> sizes(CreateOffers().size());
  // The prefab depends on the position alone, not on the offer, so the sizes come out right
  // without sorting.
  for (std::size_t index = 0; index < sizes.size(); ++index) sizes[index] = CardParts::SizeOf(*PrefabAt(index));
  return sizes;
}

std::vector<std::int32_t> OfferCategoryBehaviour::IdsOf(const Offers& offers) {
  std::vector<std::int32_t> ids;
  for (const Shared<IOffer>& offer : offers) ids.push_back(offer->Id());
  return ids;
}

engine::Ref<engine::SceneObject> OfferCategoryBehaviour::GetOffer(std::int32_t offerId) const {
  const auto found = _offers.find(offerId);
  return found != _offers.end() ? &found->second->GetReferencableObject() : nullptr;
}
