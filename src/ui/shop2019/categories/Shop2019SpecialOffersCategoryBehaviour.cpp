/*
 * Shows a card for each offer of the special groups, from a template that the group names as text.
 * Since that name comes from data, PlaceCard must cope with a missing template and with one of the
 * wrong kind. The offer's end goes onto the card, so that the base class can remove it in time.
 */
#include "ui/shop2019/categories/Shop2019SpecialOffersCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

bool Shop2019SpecialOffersCategoryBehaviour::IsEmpty() const { return ShopStock::SpecialGroups(*Context()).empty(); }

void Shop2019SpecialOffersCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  ShopOpenEvent::References references;
  ShopOpenEvent::Numbers packIds;
  for (const auto& group : ShopStock::SpecialGroups(*Context())) {
    for (const Shared<SpecialOffer>& offer : group->SpecialOffers) {
      PlaceCard(group->Definition->ShopElement, offer);
      packIds.push_back(offer->DefinitionId());
      references.push_back(offer->TrackingReferenceId());
    }
    // The group is marked once, after cards for all its offers have been placed.
    SpecialOfferPurchase::MarkPresented(*group, *Context());
    Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateSale(references, packIds));
  }
}

void Shop2019SpecialOffersCategoryBehaviour::PlaceCard(const std::string& shopElement,
                                                       const Shared<SpecialOffer>& offer) {
  // The template is looked up as UI/Offers/ plus the name; the result is none if it could not be
  // loaded.
  const engine::Ref<Shop2019ElementBehaviour> card =
      InstantiateShopElement(shopElement, offer->GroupData->Availability().ExpiresAt);
  if (!card) {
    // The loop in InitializeCategory carries on, so one bad name costs only its own card.
    Log::Error("Prefab '" + shopElement + "' does not exists within the UI/Offers/ directory.");
  } else if (auto* special = dynamic_cast<ISpecialOffer*>(card.get())) {
    special->Init(offer);
  } else {
    Log::Error("Prefab '" + shopElement + "' is not a special offer. It can not be initialised in this category.");
    // Hides the card, which would otherwise stand there without an offer.
    card->Object().SetActive(false);
  }
}
