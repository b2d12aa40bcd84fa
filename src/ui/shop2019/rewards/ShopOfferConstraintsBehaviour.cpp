/*
 * Writes the count of an offer once in Init, and its time left again on each Update from the
 * stored expiry.
 */
#include "ui/shop2019/rewards/ShopOfferConstraintsBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"

void ShopOfferConstraintsBehaviour::Init(DateTime expiration, const std::string& count) {
  _expiration = expiration;
  AvailableCountText->Value = LocalizationProvider::Translate("GUI430") + " " + count;
  Update();
}

void ShopOfferConstraintsBehaviour::Update() {
  // Before the first Init there is no expiry, and the text stays as it is.
  if (_expiration) OfferDisplay::ShowTimeLeftOrExpired(RemainingTimeText, *_expiration, *Context());
}
