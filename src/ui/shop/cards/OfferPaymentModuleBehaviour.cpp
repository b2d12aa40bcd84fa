#include "ui/shop/cards/OfferPaymentModuleBehaviour.h"

#include "ui/shop/cards/CardParts.h"

void OfferPaymentModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  if (!CardParts::Show(_buyButton, !IsBoughtInRoulette(*offer))) return;
  if (offer->Price().IsInAppPurchase()) return CardParts::ShowNotForSale(*_buyButton);

  InitAsArticlePurchase(offer);
}

void OfferPaymentModuleBehaviour::InitAsArticlePurchase(const Shared<IOffer>& offer) {
  // A video may end after the card has been given another offer: it pays for this one.
  CardParts::SellFor(
      *_buyButton, offer->Price().Article, VideoRewardType::DailyOffer, [offer] { return IsAvailable(*offer); },
      [offer] { offer->OnPurchaseConfirmed(Context()->ServerTime()); });
}
