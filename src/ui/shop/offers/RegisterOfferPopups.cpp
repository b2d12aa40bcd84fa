/*
 * Registers the three popups that sell a single pack as engine components, in one call with no
 * other state.
 */
#include "ui/shop/offers/RegisterOfferPopups.h"

#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/shop/offers/EPOfferPopupBehaviour.h"
#include "ui/shop/offers/EventPassPopupBehaviour.h"
#include "ui/shop/offers/SpecialOfferPopup.h"

void RegisterOfferPopups() {
  engine::RegisterComponents<SpecialOfferPopup, EventPassPopupBehaviour, EPOfferPopupBehaviour>();
}
