/*
 * Hands the three offer popup types to the engine; the popup headers only forward-declare the
 * button and reward types.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"
#include "ui/shop/offers/EPOfferPopupBehaviour.h"
#include "ui/shop/offers/EventPassPopupBehaviour.h"
#include "ui/shop/offers/SpecialOfferPopup.h"

void RegisterUiShopOffers() {
  engine::RegisterComponents<EPOfferPopupBehaviour, EventPassPopupBehaviour, SpecialOfferPopup>();
}
