/*
 * Fills the three kinds of dispatcher card: the permanent one with a gem and an article price, the
 * temporary one with up to two hires, and the event one, which leads to a special offer. The two
 * timed cards share Show and keep their definition, so that Refresh can run their Init again. A
 * purchase on the permanent or temporary card passes the stock check, starts the flight and then
 * sends its command; the event card waits for the purchase event instead. Going back to the pool
 * ends the subscriptions of the timed cards.
 */
#include "ui/shop/cards/DispatcherOfferCards.h"

#include "app/managers/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/VideoStrategy.h"
#include "ui/framework/conditions/ShopOfferUtils.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/text/FormatExtensions.h"

namespace {

// Only reports the purchase, with a count of 1 and the place of the card. ShopPopupBehaviour
// listens for the event and runs the animation.
void FlyDispatcherFrom(const engine::Component& card, Dispatcher category) {
  VornethBehavior<PresentationContext>::Context()->EventAggregator()->TriggerAsync(
      DispatcherPresentationEvents::OnDispatcherPurchased{{}, card.GetTransform().Position(), 1, category});
}

}  // namespace

void PermanentDispatcherOfferBehaviour::Init() {
  RegisterEvent<&PermanentDispatcherOfferBehaviour::OnDispatcherChanged>();
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const auto next = dispatchers->GetNextDispatcherPermanent();
  // The card has two buy buttons, so it needs exactly two prices. With no next dispatcher, or
  // another number of prices, the panel for the maximum count takes their place.
  const bool isForSale = next && next->PriceArticles().size() == 2;
  _buyButtonsPanel->SetActive(isForSale);
  _maxCountPanel->SetActive(!isForSale);
  if (!isForSale) return _notificationBubble->SetActive(false);

  // Price and unlock level belong together by index, so both lists must have the same order.
  for (const std::size_t i : {0, 1}) InitBuyButton(next->PriceArticles()[i], next->UnlockLevels().at(i));
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  // The lower of the two levels is enough: with levels 10 and 15 and a player at 12 the bubble
  // shows, unless a visit is recorded for level 12.
  _notificationBubble->SetActive(std::ranges::min(next->UnlockLevels()) <= level &&
                                 !dispatchers->IsDispatcherPermanentVisitedInShop(level));
}

void PermanentDispatcherOfferBehaviour::InitBuyButton(ArticleVO price, std::int32_t unlockLevel) {
  // One price must be in gems and the other not. Two of the same kind would fill the same button,
  // and the other would keep its old content.
  const bool costsGems = price.Id == SpecialArticles::Gems;
  // The level is read at each call, so the strategy that holds this test notices a level gained
  // later. The text below is set just once per Init.
  const auto isUnlocked = [unlockLevel] { return Context()->GetModel<IPlayerModel>()->Level() >= unlockLevel; };
  (costsGems ? _buyForGemsButton : _buyForArticlesButton)
      ->Init(MakeShared<BuyWithArticlesStrategy>(*Context(), price, isUnlocked),
             engine::Delegate<>([this, price] { Buy(price); }).OwnedBy(this), [] { CardParts::SayLocked(); });
  (costsGems ? _unlockLevelForGemsText : _unlockLevelForArticlesText)->Value =
      isUnlocked() ? LocalizationProvider::Translate("GUI311") : LocalizationProvider::Translate("GUI078", unlockLevel);
}

void PermanentDispatcherOfferBehaviour::Buy(ArticleVO price) {
  // Nothing flies and nothing is sent unless the stock check passes.
  if (!ShopPayment::CheckStock(*Context(), price)) return;
  FlyDispatcherFrom(*this, Dispatcher::Permanent);
  // The article tells the command which of the two prices the player chose.
  Context()->ProcessCommand(PermanentDispatcherUpgradeInput{.UpgradeArticleId = price.Id});
}

void PermanentDispatcherOfferBehaviour::OnDispatcherChanged(const DispatcherModel::OnDispatcherChangedEvent& event) {
  // Changes to other kinds of dispatcher leave this card as it is.
  if (event.DispatcherType == Dispatcher::Permanent) Init();
}

void TimedDispatcherOfferBehaviour::Show(const Row<TemporaryDispatcherDefinition>& definition,
                                         const std::string& nameKey) {
  RegisterEvent<&TimedDispatcherOfferBehaviour::OnDispatcherChanged>();
  // Kept for Refresh, and for FindOffer on the event card.
  _definition = definition;
  CardParts::SetName(_nameText, LocalizationProvider::Translate(nameKey), definition->Id);
  _dispatcherImage->Sprite = Context()->AssetManager->GetDispatcherSprite(definition->AssetName);
  _countdown->Init(Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherExpireAt(definition->Id), "");
  CardParts::Show(_activePanel, IsAtWork(definition->Id));
}

void TimedDispatcherOfferBehaviour::OnReturnToPool() {
  // Undoes the registration made in Show. Without this a card lying in the pool would go on
  // reacting to dispatcher events.
  UnregisterEvent<&TimedDispatcherOfferBehaviour::OnDispatcherChanged>();
}

bool TimedDispatcherOfferBehaviour::IsAtWork(std::int32_t dispatcherId) {
  return Context()->GetModel<IDispatcherModel>()->IsTemporaryDispatcherActive(dispatcherId);
}

void TimedDispatcherOfferBehaviour::PlayDispatcherPurchasedAnimation(std::int32_t dispatcherId) const {
  // Hiring one that is already at work adds no new dispatcher, so nothing flies. This has to be
  // asked before the purchase takes effect.
  if (!IsAtWork(dispatcherId)) FlyDispatcherFrom(*this, Dispatcher::Temporary);
}

void TemporaryDispatcherOfferBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition,
                                             std::optional<std::int32_t> previousId) {
  // Must be stored before InitHire runs, which copies it into the test for the price button.
  _previousId = previousId;
  Show(definition, definition->NameLocaKey);
  const Definitions& definitions = Context()->Definitions();
  const std::vector<HireOffer> offers = definitions.GetOfferTemporaryDispatcherDefinitions(definition->Id);
  // With two or more offers the first goes to the short button and the second to the long one; any
  // further ones are not shown. A single offer appears only if it is paid with a video, and then
  // on the short button.
  const bool hasTwo = offers.size() >= 2;
  const bool isForVideo = offers.size() == 1 && offers[0]->ArticleId == SpecialArticles::VideoReward;
  InitHire(*_buyShortButton, *_shortDurationText, hasTwo || isForVideo ? offers[0] : nullptr);
  InitHire(*_buyLongButton, *_longDurationText, hasTwo ? offers[1] : nullptr);

  // The text reads *previousId, so this relies on IsPreviousDispatcherActive being true when there
  // is no previous dispatcher.
  if (CardParts::Show(_unavailableText, !IsAtWork(definition->Id) && !IsPreviousDispatcherActive())) {
    const auto previous = definitions.Get<TemporaryDispatcherDefinition>(*previousId);
    _unavailableText->Value =
        LocalizationProvider::Translate("GUI434", LocalizationProvider::Translate(previous->NameLocaKey));
  }
}

void TemporaryDispatcherOfferBehaviour::Refresh() { Init(_definition, _previousId); }

void TemporaryDispatcherOfferBehaviour::InitHire(BuyButtonBehaviour& button, engine::Text& durationText,
                                                 const HireOffer& offer) {
  button.Object().SetActive(static_cast<bool>(offer));
  durationText.Object().SetActive(static_cast<bool>(offer));
  // Without an offer the button and its text are hidden, and their old content does not matter.
  if (!offer) return;
  const std::string prefix = IsAtWork(offer->DispatcherId) ? LocalizationProvider::Translate("GUI640") + " " : "";
  // Duration is in seconds: 5400 is formatted as a time span of an hour and a half.
  durationText.Value = prefix + FormatExtensions::FormatTime(TimeSpan::FromSeconds(offer->Duration));

  // The offer is captured by value, so the callback keeps its own row even after the caller's list
  // of offers is gone.
  const auto hire = engine::Delegate<>([this, offer] { Hire(*offer); }).OwnedBy(this);
  if (offer->ArticleId == SpecialArticles::VideoReward) {
    // This time is asked for without a dispatcher id, so it is the same for all cards that offer a
    // video.
    const DateTime from = Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherVideoRewardAvailableTime();
    const VideoStrategyParameters video{VideoRewardType::TemporaryDispatcher, from, false, {}, *Context()};
    button.SetStyle(ButtonStyle::NeutralLarge);
    return button.Init(MakeShared<VideoStrategy>(video), hire);
  }
  // Only hires paid in articles get this far, so the video is not tied to the previous dispatcher.
  // Without a previous id the test passes; otherwise that dispatcher must be at work when it is
  // asked.
  const auto isAvailable = [previousId = _previousId] { return !previousId || IsAtWork(*previousId); };
  button.Init(MakeShared<BuyWithArticlesStrategy>(*Context(), offer->PriceArticle(), isAvailable), hire);
}

void TemporaryDispatcherOfferBehaviour::Hire(const OfferTemporaryDispatcherDefinition& offer) {
  if (!ShopPayment::CheckStock(*Context(), offer.PriceArticle())) return;
  // Comes before the command: once the hire has taken effect the dispatcher is at work, and the
  // flight would be skipped.
  PlayDispatcherPurchasedAnimation(offer.DispatcherId);
  Context()->ProcessCommand(TemporaryDispatcherHireInput{.DefinitionId = offer.Id});
}

void EventDispatcherOfferBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition) {
  // Has to come first, as it stores the definition whose id FindOffer reads.
  Show(definition, "GUI751");
  RegisterEvent<&EventDispatcherOfferBehaviour::OnSpecialOfferPurchased>();
  _soData = FindOffer();
  if (_eventPassButton) _eventPassButton->Init(engine::Bind<&EventDispatcherOfferBehaviour::OnEventPassClicked>(this));
  CardParts::Show(_buyButtonsPanel, !IsAtWork(definition->Id));
  // Show answers false both for a template without the label and for a missing offer, so the offer
  // is dereferenced only when it exists.
  if (CardParts::Show(_timeLeft, !SpecialOfferExtensions::IsNullOrEmpty(_soData))) {
    _timeLeft->Init(_soData->GroupData->Availability().ExpiresAt);
  }
}

void EventDispatcherOfferBehaviour::Refresh() { Init(_definition); }

void EventDispatcherOfferBehaviour::OnReturnToPool() {
  // The base ends the subscription made in Show, and the line after it the one that this card
  // adds. Both are needed.
  TimedDispatcherOfferBehaviour::OnReturnToPool();
  UnregisterEvent<&EventDispatcherOfferBehaviour::OnSpecialOfferPurchased>();
}

Shared<SpecialOffer> EventDispatcherOfferBehaviour::FindOffer() const {
  return ShopOfferUtils::GetFirstSpecialOfferFor(ItemType::EventDispatcher, _definition->Id, *Context());
}

void EventDispatcherOfferBehaviour::OnEventPassClicked() {
  // The offer is looked up again at the tap instead of taken from _soData, since it may have ended
  // after the card was filled.
  const Shared<SpecialOffer> offer = FindOffer();
  if (!SpecialOfferExtensions::IsNullOrEmpty(offer))
    Context()->PopupManager->Open<SpecialOfferPopup>()->Init(offer, {});
}

/// It comes before the pack's reward is given.
void EventDispatcherOfferBehaviour::OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event) {
  if (SpecialOfferExtensions::IsNullOrEmpty(_soData)) return;
  // Group and offer must both match, so buying another pack of the same group starts no flight
  // from this card.
  if (event.GroupId == _soData->GroupData->Session->DefinitionId && event.OfferId == _soData->DefinitionId()) {
    // The reward is still to come, so this purchase has not yet put the dispatcher to work and the
    // flight can play.
    PlayDispatcherPurchasedAnimation(_definition->Id);
  }
}
