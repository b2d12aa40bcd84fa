/*
 * Builds the dispatcher section from three sources: the fixed permanent card, the packs on special
 * offer and the dispatchers for hire. While adding cards it collects pack references and hire
 * offer ids, which go out together in one tracking event. CardSizes walks the same sources without
 * making cards, so its choices have to match those of the Init methods.
 */
#include "ui/shop/sections/DispatcherCategoryBehaviour.h"

#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/DispatcherOffers.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

void DispatcherCategoryBehaviour::Fill() {
  _permanent->Init();
  // Kept as a statement of its own: C++ does not fix the order in which arguments are evaluated,
  // and the special cards must be added before the temporary ones.
  const std::vector<std::string> references = InitSpecial();
  DispatchEvents(InitTemporary(), references);
  DispatcherOffers::MarkVisited(*Context());
}

void DispatcherCategoryBehaviour::DispatchEvents(const std::vector<std::int32_t>& hireIds,
                                                 const std::vector<std::string>& references) {
  const auto next = Context()->GetModel<IDispatcherModel>()->GetNextDispatcherPermanent();
  // Level 0 is reported when no permanent dispatcher is left to come.
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateDispatcher(hireIds, next ? next->Level : 0, references));
}

std::vector<std::string> DispatcherCategoryBehaviour::InitSpecial() {
  std::vector<std::string> references;
  for (const auto& [offer, eventDispatcher] : ShopStock::DispatcherPacks(*Context())) {
    // A pack that comes with an event dispatcher gets the event card, which is given the
    // dispatcher and not the offer. Its reference is tracked all the same.
    if (eventDispatcher) {
      AddCard(_event).Init(eventDispatcher);
    } else {
      AddCard(_special).Init(offer);
    }
    references.push_back(offer->TrackingReferenceId());
    SpecialOfferPurchase::MarkPresented(*offer->GroupData, *Context());
  }
  return references;
}

std::vector<std::int32_t> DispatcherCategoryBehaviour::InitTemporary() {
  std::vector<std::int32_t> hireIds;
  for (const DispatcherOffers::Temporary& dispatcher : DispatcherOffers::GetTemporaryDispatchers(*Context())) {
    // Without hire offers a dispatcher gets the event card and adds no id. One with two offers
    // gets a single card but adds two ids.
    if (dispatcher.Offers.empty()) {
      AddCard(_event).Init(dispatcher.Definition);
    } else {
      AddCard(_temporary).Init(dispatcher.Definition, dispatcher.UnlockedById);
    }
    for (const auto& offer : dispatcher.Offers) hireIds.push_back(offer->Id);
  }
  return hireIds;
}

std::vector<engine::Vector2> DispatcherCategoryBehaviour::CardSizes() const {
  // The permanent card is there in any case, so one special pack and two temporary dispatchers
  // give 4 sizes. The others are measured on their templates.
  std::vector sizes{CardParts::SizeOf(*_permanent)};
  for (const ShopStock::DispatcherPack& pack : ShopStock::DispatcherPacks(*Context())) {
    sizes.push_back(pack.EventDispatcher ? CardParts::SizeOf(*_event) : CardParts::SizeOf(*_special));
  }
  for (const DispatcherOffers::Temporary& dispatcher : DispatcherOffers::GetTemporaryDispatchers(*Context())) {
    sizes.push_back(dispatcher.Offers.empty() ? CardParts::SizeOf(*_event) : CardParts::SizeOf(*_temporary));
  }
  return sizes;
}
