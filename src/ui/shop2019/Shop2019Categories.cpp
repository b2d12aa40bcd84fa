/*
 * Fills four tabs of the shop: special offers, train containers, gems and gold. The shop asks a
 * tab's IsEmpty to decide whether its button shows, and calls InitializeCategory when the tab is
 * selected. Each InitializeCategory clears the old cards, goes through its offers to make new
 * ones, and collects ids or references for the tracking event that reports the shop as opened. The
 * special offers differ in that the group names the prefab of its cards, so PlaceCard has to check
 * what it gets.
 */
#include "ui/shop2019/Shop2019Categories.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferGemDefinition.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/CurrencyCards.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

// Reads the same groups as InitializeCategory, so the tab is hidden when there is no group to
// place.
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
    SpecialOfferPurchase::MarkPresented(*group, *Context());
    Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateSale(references, packIds));
  }
}

// Makes the card from the prefab that the group names and hands it the offer through
// ISpecialOffer. A failure is logged and concerns this one card, so the remaining offers of the
// group still get theirs.
void Shop2019SpecialOffersCategoryBehaviour::PlaceCard(const std::string& shopElement,
                                                       const Shared<SpecialOffer>& offer) {
  const engine::Ref<Shop2019ElementBehaviour> card = InstantiateShopElement(shopElement);
  if (!card) {
    Log::Error("Prefab '" + shopElement + "' does not exists within the UI/Offers/ directory.");
  } else if (auto* special = dynamic_cast<ISpecialOffer*>(card.get())) {
    special->Init(offer);
  } else {
    Log::Error("Prefab '" + shopElement + "' is not a special offer. It can not be initialised in this category.");
    // The object already exists in the tab at this point, so it is hidden; otherwise the player
    // would see a card without an offer.
    card->Object().SetActive(false);
  }
}

bool Shop2019TrainsCategoryBehaviour::IsEmpty() const {
  // Asks the definitions, whereas the cards come from the shop model's choice for each offer.
  return Context()->Definitions().Get<OfferContainerDefinition>().empty();
}

void Shop2019TrainsCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  ShopOpenEvent::Numbers ids;
  for (const auto& offer : Context()->GetModel<IShopModel>()->GetMostSuitableContainersPerOffer()) {
    InstantiateShopElement(TrainContainerShopElementPrefab)->Init(offer);
    ids.push_back(offer->Id);
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateContainers(ids));
}

void ShopGemsCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  ShopOpenEvent::References references;
  for (const auto& offer : Context()->Definitions().Get<OfferGemDefinition>()) {
    InstantiateShopElement(GemShopElementPrefab)->Init(offer);
    references.push_back(offer->PaymentReferenceId().ToText());
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGemOffer(references));

  // Made after the loop, so it follows the gem cards, and after the event, so it is not among the
  // references.
  if (ShopStock::HasOfferWall(*Context())) InstantiateShopElement(OfferWallElementBehaviour);
}

bool ShopGoldCategoryBehaviour::IsEmpty() const { return Context()->Definitions().Get<OfferGoldDefinition>().empty(); }

void ShopGoldCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  ShopOpenEvent::Numbers ids;
  for (const auto& offer : Context()->Definitions().Get<OfferGoldDefinition>()) {
    InstantiateShopElement(GoldShopElementPrefab)->Init(offer);
    ids.push_back(offer->Id);
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGoldOffer(ids));
}
