/*
 * Fills the gem category of the shop: it clears the old elements, adds the offer wall card if the
 * stock has one, then one card for each gem offer in the definitions. The same loop gathers the
 * offers' payment references, which go out together in one shop-open tracking event at the end.
 */
#include "ui/shop2019/categories/ShopGemsCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferGemDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopGemsElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

void ShopGemsCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  // What can be had comes first.
  if (ShopStock::HasOfferWall(*Context())) InstantiateShopElement(OfferWallElementBehaviour);
  ShopOpenEvent::References references;
  for (const auto& offer : Context()->Definitions().Get<OfferGemDefinition>()) {
    InstantiateShopElement(GemShopElementPrefab)->Init(offer);
    references.push_back(offer->PaymentReferenceId().ToText());
  }
  // Sent even when there are no gem offers, then with an empty list.
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGemOffer(references));
}
