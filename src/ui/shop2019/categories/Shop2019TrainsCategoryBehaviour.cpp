/*
 * Shows one card for each container offer that the shop model selects, then reports the offer ids
 * in a single tracking event.
 */
#include "ui/shop2019/categories/Shop2019TrainsCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

bool Shop2019TrainsCategoryBehaviour::IsEmpty() const {
  // Whether the tab is hidden depends on the container definitions, not on the model's selection.
  return Context()->Definitions().Get<OfferContainerDefinition>().empty();
}

void Shop2019TrainsCategoryBehaviour::InitializeCategory() {
  ClearShopElements();
  ShopOpenEvent::Numbers ids;
  for (const auto& offer : Context()->GetModel<IShopModel>()->GetMostSuitableContainersPerOffer()) {
    // No end is given, so these cards keep the maximum date and RemoveEndedOffers leaves them
    // alone.
    InstantiateShopElement(TrainContainerShopElementPrefab)->Init(offer);
    ids.push_back(offer->Id);
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateContainers(ids));
}
