/*
 * Presents a market slot through the general offer interface and carries out its purchase.
 * OnPurchaseConfirmed sends the command, but the reward is announced from the purchase event,
 * which the constructor subscribes to and Dispose gives up.
 */
#include "ui/popups/containers/MarketOffer.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/MarketOfferPresentationDefinition.h"
#include "model/values/SpecialArticles.h"

// The offer needs its market here, because the id is copied for matching events later, when the
// market may be gone. The members after _offer read from it, so it has to stay declared before
// them.
MarketOffer::MarketOffer(PresentationContext& context, Shared<MarketOfferData> offer, engine::Delegate<> onShowRoulette)
    : _context(context),
      _offer(std::move(offer)),
      _marketId(_offer->Market->Id()),
      _definition(_offer->PresentationDefinition),
      _onShowRoulette(std::move(onShowRoulette)) {
  // An empty definition stands in for a missing one, so the getters can read it without a check.
  if (!_definition) _definition = MakeShared<MarketOfferPresentationDefinition>();
  _context.EventAggregator()->Register(engine::Bind<&MarketOffer::OnMarketOfferPurchased>(this));
}

void MarketOffer::Dispose() {
  _context.EventAggregator()->Unregister(engine::Bind<&MarketOffer::OnMarketOfferPurchased>(this));
}

std::int32_t MarketOffer::Id() const { return _definition->Id; }
std::string MarketOffer::NameLocaKey() const { return _definition->NameLocaKey; }
std::string MarketOffer::ShopElement() const { return _definition->ShopElement; }
std::string MarketOffer::SpriteId() const { return _definition->UiOfferImage; }
engine::Color MarketOffer::BackgroundColor() const { return _definition->BackgroundColor(); }

// An offer without a market sends nothing and counts as refused. The purchase time is passed on
// only for a video price.
bool MarketOffer::Purchase(PresentationContext& context, const MarketOfferData& offer, DateTime purchasedAt) {
  if (!offer.Market) return false;
  if (offer.Price().Id == SpecialArticles::VideoReward) {
    return context.ProcessCommand(PurchaseMarketOfferWithVideoData{offer.Market->Id(), offer.Slot(), purchasedAt});
  }
  return context.ProcessCommand(PurchaseMarketOfferData{offer.Market->Id(), offer.Slot()});
}

void MarketOffer::OnPurchaseConfirmed(DateTime purchasedAt) {
  if (!Purchase(_context, *_offer, purchasedAt)) return;
  // Only the first article of the reward is animated, and a reward without articles gets no
  // animation.
  if (const auto item = _offer->Reward().First(ItemType::Article))
    _context.ArticleAnimatorManager->AnimateCollect(item->ToArticle(), 0.5f);
}

void MarketOffer::OnMarketOfferPurchased(const MarketModel::OnMarketOfferPurchased& event) {
  if (event.MarketId == _marketId && event.Slot == _offer->Slot()) OnRewardClaimed.Call(_offer->Reward());
}
