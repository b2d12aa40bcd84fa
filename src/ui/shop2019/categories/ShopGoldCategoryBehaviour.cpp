/*
 * Fills the gold category with one card for each gold offer in the definitions and reports the
 * offers in one shop-open tracking event. IsEmpty reads the same definitions, so the category
 * counts as empty just when InitializeCategory would have no offer card to create.
 */
#include "ui/shop2019/categories/ShopGoldCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopGoldElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

bool ShopGoldCategoryBehaviour::IsEmpty() const { return Context()->Definitions().Get<OfferGoldDefinition>().empty(); }

void ShopGoldCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  // Gold offers are tracked by definition id, where gem offers use payment references.
  ShopOpenEvent::Numbers ids;
  for (const auto& offer : Context()->Definitions().Get<OfferGoldDefinition>()) {
    InstantiateShopElement(GoldShopElementPrefab)->Init(offer);
    ids.push_back(offer->Id);
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGoldOffer(ids));
}
