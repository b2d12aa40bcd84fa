/*
 * Builds the dispatcher tab from three sources: special offers, dispatchers for hire and the next
 * permanent dispatcher. InitializeCategory sets the order of the cards: the special offers come
 * first, and the permanent dispatcher stands before or after the temporary ones depending on its
 * priority. Two of the helpers also return the references and ids of what they showed, which go
 * into one tracking event once the cards are there.
 */
#include "ui/shop2019/Shop2019DispatchersCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/DispatcherOffers.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/cards/DispatcherCards.h"
#include "ui/shop2019/cards/SpecialOfferCards.h"

void Shop2019DispatchersCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  const std::vector<std::string> references = InstantiateSpecialOffers();
  // Read once, so that exactly one of the two calls below makes the permanent card, whatever
  // happens in between.
  const bool isPermanentLast = DispatcherOffers::HasLowPriority(*Context());
  if (!isPermanentLast) InstantiatePermanentDispatcher();
  const std::vector<std::int32_t> hireIds = InstantiateTemporaryDispatchers();
  if (isPermanentLast) InstantiatePermanentDispatcher();

  const auto next = Context()->GetModel<IDispatcherModel>()->GetNextDispatcherPermanent();
  // Without a further permanent dispatcher the event carries level 0.
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateDispatcher(hireIds, next ? next->Level : 0, references));
  DispatcherOffers::MarkVisited(*Context());
}

std::vector<std::string> Shop2019DispatchersCategoryBehaviour::InstantiateSpecialOffers() {
  std::vector<std::string> references;
  for (const auto& group : Context()->GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(Context()->ServerTime())) {
    const std::string& element = group->Definition->ShopElement;
    for (const Shared<SpecialOffer>& offer : group->SpecialOffers) {
      const std::optional<ItemVO> eventDispatcher = offer->Definition->Reward().First(ItemType::EventDispatcher);
      if (element == SpecialOfferShopElement::TEMPORARY_DISPATCHER) {
        InstantiateShopElement(SpecialOfferPackShopElementPrefab)->Init(offer);
      } else if (element == SpecialOfferShopElement::SPECIAL_OFFER_FACTORY && eventDispatcher) {
        // This card takes the dispatcher's definition rather than the offer; the Value of the
        // reward item is the id to look it up by.
        InstantiateShopElement(EventDispatcherShopElementPrefab)
            ->Init(Context()->Definitions().Get<TemporaryDispatcherDefinition>(eventDispatcher->Value));
      } else {
        // Leaves the inner loop alone: the first offer that fits neither card ends its group, and
        // the next group follows. Such an offer adds no reference and does not mark its group as
        // presented.
        break;
      }
      references.push_back(offer->TrackingReferenceId());
      SpecialOfferPurchase::MarkPresented(*group, *Context());
    }
  }
  return references;
}

std::vector<std::int32_t> Shop2019DispatchersCategoryBehaviour::InstantiateTemporaryDispatchers() {
  std::vector<std::int32_t> hireIds;
  for (const DispatcherOffers::Temporary& dispatcher : DispatcherOffers::GetTemporaryDispatchers(*Context())) {
    InstantiateShopElement(TemporaryDispatcherShopElementPrefab)->Init(dispatcher.Definition, dispatcher.UnlockedById);
    // One card can stand for several offers: a dispatcher with three of them adds one card and
    // three ids.
    for (const auto& offer : dispatcher.Offers) hireIds.push_back(offer->Id);
  }
  return hireIds;
}

void Shop2019DispatchersCategoryBehaviour::InstantiatePermanentDispatcher() {
  InstantiateShopElement(PermanentDispatcherShopElementPrefab)->Init();
}
