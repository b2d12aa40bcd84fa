/*
 * Fills the dispatcher tab: packs on special offer first, then the permanent dispatcher and the
 * temporary ones in an order that depends on priority. The helpers that create cards also return
 * the references and hire ids of what they placed, and InitializeCategory reports these in one
 * tracking event. The visit is marked last, after the cards have been built.
 */
#include "ui/shop2019/categories/Shop2019DispatchersCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/offers/DispatcherOffers.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/cards/Shop2019SpecialOfferPackElementBehaviour.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherPermanentElementBehaviour.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherTemporaryElementBehaviour.h"
#include "ui/shop2019/dispatchers/ShopDispatcherEventElementBehaviour.h"

void Shop2019DispatchersCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  const std::vector<std::string> references = InstantiateSpecialOffers();
  // Read once, so that exactly one of the two calls below runs: with low priority the permanent
  // card follows the temporary ones, otherwise it precedes them.
  const bool isPermanentLast = Shop2019DispatcherPermanentElementBehaviour::HasLowPriority(*Context());
  if (!isPermanentLast) InstantiatePermanentDispatcher();
  const std::vector<std::int32_t> hireIds = InstantiateTemporaryDispatchers();
  if (isPermanentLast) InstantiatePermanentDispatcher();

  const auto next = Context()->GetModel<IDispatcherModel>()->GetNextDispatcherPermanent();
  // Level 0 is reported when there is no next permanent dispatcher.
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateDispatcher(hireIds, next ? next->Level : 0, references));
  DispatcherOffers::MarkVisited(*Context());
}

std::vector<std::string> Shop2019DispatchersCategoryBehaviour::InstantiateSpecialOffers() {
  std::vector<std::string> references;
  // A pack with an event dispatcher gets the event card, which is given only that dispatcher; any
  // other gets the general pack card with the whole offer. Either way the card ends with the
  // offer's group, and the reference is recorded.
  for (const auto& [offer, eventDispatcher] : ShopStock::DispatcherPacks(*Context())) {
    const DateTime end = offer->GroupData->Availability().ExpiresAt;
    if (eventDispatcher) {
      InstantiateShopElement(EventDispatcherShopElementPrefab, end)->Init(eventDispatcher);
    } else {
      InstantiateShopElement(SpecialOfferPackShopElementPrefab, end)->Init(offer);
    }
    references.push_back(offer->TrackingReferenceId());
    // Marked per pack, on the group that the pack belongs to.
    SpecialOfferPurchase::MarkPresented(*offer->GroupData, *Context());
  }
  return references;
}

std::vector<std::int32_t> Shop2019DispatchersCategoryBehaviour::InstantiateTemporaryDispatchers() {
  std::vector<std::int32_t> hireIds;
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  for (const DispatcherOffers::Temporary& dispatcher : DispatcherOffers::GetTemporaryDispatchers(*Context())) {
    // Whoever cannot be hired again leaves with the end of their time.
    const DateTime end = dispatcher.Offers.empty()
                             ? dispatchers->GetTemporaryDispatcherExpireAt(dispatcher.Definition->Id)
                             : DateTime::MaxValue();
    // The end goes onto the card, where RemoveEndedOffers reads it. A dispatcher with hire offers
    // has the maximum date and keeps its card when the present hire runs out.
    InstantiateShopElement(TemporaryDispatcherShopElementPrefab, end)
        ->Init(dispatcher.Definition, dispatcher.UnlockedById);
    // One dispatcher may add several ids, or none if it can't be hired: offers 11 and 12 on the
    // first and none on the second give 11, 12.
    for (const auto& offer : dispatcher.Offers) hireIds.push_back(offer->Id);
  }
  return hireIds;
}

void Shop2019DispatchersCategoryBehaviour::InstantiatePermanentDispatcher() {
  InstantiateShopElement(PermanentDispatcherShopElementPrefab)->Init();
}
