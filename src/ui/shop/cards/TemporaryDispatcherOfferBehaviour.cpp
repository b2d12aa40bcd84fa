/*
 * Fills a card that hires one temporary dispatcher through up to two buttons. Init lets the base
 * class show the dispatcher, spreads the hire offers over the buttons and then decides on the text
 * about the previous dispatcher. The base calls Refresh when dispatchers change or the work ends,
 * and Refresh repeats Init with the stored row and previous id.
 */
#include "ui/shop/cards/TemporaryDispatcherOfferBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/VideoStrategy.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/text/FormatExtensions.h"

void TemporaryDispatcherOfferBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition,
                                             std::optional<std::int32_t> previousId) {
  // Stored before the calls below, as both InitHire and InitUnavailableText read it.
  _previousId = previousId;
  Show(definition, definition->NameLocaKey);
  const Definitions& definitions = Context()->Definitions();
  const std::vector<HireOffer> offers = definitions.GetOfferTemporaryDispatcherDefinitions(definition->Id);
  // With two or more offers the first goes to the short button and the second to the long one. A
  // lone video offer takes the short button. A lone offer for another article shows neither.
  const bool hasTwo = offers.size() >= 2;
  const bool isForVideo = offers.size() == 1 && offers[0]->ArticleId == SpecialArticles::VideoReward;
  InitHire(*_buyShortButton, *_shortDurationText, hasTwo || isForVideo ? offers[0] : nullptr);
  InitHire(*_buyLongButton, *_longDurationText, hasTwo ? offers[1] : nullptr);

  InitUnavailableText();
}

void TemporaryDispatcherOfferBehaviour::InitUnavailableText() {
  // Without a previous id IsPreviousDispatcherActive is true and the condition false, so the id
  // read below exists whenever the condition holds.
  if (CardParts::Show(_unavailableText, !IsAtWork(_definition->Id) && !IsPreviousDispatcherActive())) {
    const auto previous = Context()->Definitions().Get<TemporaryDispatcherDefinition>(*_previousId);
    _unavailableText->Value =
        LocalizationProvider::Translate("GUI434", LocalizationProvider::Translate(previous->NameLocaKey));
  }
}

// The definition that Init gets here is the field itself, so Show assigns it to itself.
void TemporaryDispatcherOfferBehaviour::Refresh() { Init(_definition, _previousId); }

void TemporaryDispatcherOfferBehaviour::InitHire(BuyButtonBehaviour& button, engine::Text& durationText,
                                                 const HireOffer& offer) {
  button.Object().SetActive(static_cast<bool>(offer));
  durationText.Object().SetActive(static_cast<bool>(offer));
  if (!offer) return;
  const std::string prefix = IsAtWork(offer->DispatcherId) ? LocalizationProvider::Translate("GUI640") + " " : "";
  durationText.Value = prefix + FormatExtensions::FormatTime(TimeSpan::FromSeconds(offer->Duration));

  // Captures the row by value, because the parameter is a reference that need not last until the
  // click.
  const auto hire = engine::Delegate<>([this, offer] { Hire(*offer); }).OwnedBy(this);
  if (offer->ArticleId == SpecialArticles::VideoReward) return InitVideo(button, hire);
  // IsAtWork asks the model on each call, so the answer follows the previous dispatcher's state
  // and not the state at Init.
  const auto isAvailable = [previousId = _previousId] { return !previousId || IsAtWork(*previousId); };
  button.Init(MakeShared<BuyWithArticlesStrategy>(*Context(), offer->PriceArticle(), isAvailable), hire);
}

void TemporaryDispatcherOfferBehaviour::InitVideo(BuyButtonBehaviour& button, engine::Delegate<> onVideoClaimed) {
  const DateTime from = Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherVideoRewardAvailableTime();
  const VideoStrategyParameters video{
      .VideoRewardType = VideoRewardType::TemporaryDispatcher, .AvailableFrom = from, .Context = *Context()};
  button.SetStyle(ButtonStyle::NeutralLarge);
  button.Init(MakeShared<VideoStrategy>(video), std::move(onVideoClaimed));
}

void TemporaryDispatcherOfferBehaviour::Hire(const OfferTemporaryDispatcherDefinition& offer) {
  if (!ShopPayment::CheckStock(*Context(), offer.PriceArticle())) return;
  // Has to come before the command: the animation plays only for a dispatcher who is not at work,
  // and the hire can change that.
  PlayDispatcherPurchasedAnimation(offer.DispatcherId);
  Context()->ProcessCommand(TemporaryDispatcherHireInput{.DefinitionId = offer.Id});
}
