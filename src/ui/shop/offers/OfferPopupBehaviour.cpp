/*
 * Runs the part that offer popups share, from filling to purchase. ShowOffer stores the offer and
 * must come before whatever reads it. Update then refreshes the time and compares the purchase
 * count and buyability with the values last shown, so the count text and button are set up again
 * only after a change. The popup closes when the offer expires, or when a purchase leaves it
 * unavailable.
 */
#include "ui/shop/offers/OfferPopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/SpecialOffer.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

void OfferPopupBehaviour::ShowOffer(const Shared<SpecialOffer>& offer) {
  _specialOffer = offer;
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  OfferDisplay::SetTitle(TitleText, LocalizationProvider::Translate(pack.NameLocaKey), pack.Id, *Context());
  DescriptionText->Value = LocalizationProvider::Translate(pack.DescriptionLocaKey);
  UpdateAvailabilityCount();
  RefreshRemainingTime();
}

void OfferPopupBehaviour::Update() {
  if (SpecialOfferExtensions::IsNullOrEmpty(_specialOffer)) return;
  RefreshRemainingTime();
  // Kept in a variable because UpdateAvailabilityCount overwrites the shown count, and the closing
  // check below still needs the answer.
  const bool wasBought = _specialOffer->PurchaseCount() != _shownPurchaseCount;
  if (wasBought || SpecialOfferPurchase::CanBuy(*_specialOffer, *Context()) != _shownAsBuyable) {
    UpdateAvailabilityCount();
  }
  // An offer that becomes unavailable without a purchase stays open here; its button is merely set
  // up again.
  if (wasBought && !IsOfferActive()) OnClosePopup();
}

void OfferPopupBehaviour::OnClose() { Context()->EventTracking().SendShopClose(); }

bool OfferPopupBehaviour::IsOfferActive() const { return _specialOffer->IsAvailable(); }

void OfferPopupBehaviour::RefreshRemainingTime() {
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return OnClosePopup();
  OfferDisplay::ShowTimeLeft(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt, *Context());
}

void OfferPopupBehaviour::UpdateAvailabilityCount() {
  // These two are what Update compares against, so they have to be stored together with each new
  // setup of the button.
  _shownPurchaseCount = _specialOffer->PurchaseCount();
  _shownAsBuyable = SpecialOfferPurchase::CanBuy(*_specialOffer, *Context());
  AvailableCountText->Value = OfferDisplay::Availability(*_specialOffer);
  SpecialOfferPurchase::InitButton(*BuyButton, *_specialOffer, *Context(),
                                   engine::Bind<&OfferPopupBehaviour::OnBuyButtonClicked>(this));
}

void OfferPopupBehaviour::OnBuyButtonClicked() {
  // The time can run out between the last Update and the click.
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  SpecialOfferPurchase::TrackActivation(*_specialOffer, *Context());
  SpecialOfferPurchase::Buy(_specialOffer, *Context(), engine::Bind<&OfferPopupBehaviour::OnBought>(this));
}

void OfferPopupBehaviour::OnBought() {
  // Holds the offer for both calls, even if the popup's own field changes during the first.
  const Shared<SpecialOffer> offer = _specialOffer;
  SpecialOfferPurchase::AnimateReward(*offer, *Context());
  SpecialOfferPurchase::ShowOpenedPlace(*offer, *Context());
}
