/*
 * Holds the steps that shop cards have in common: showing a picture and a name, fitting a buy
 * button to its price, sending off a new dispatcher, and telling the player that something is not
 * to be had. They are free functions without state and fetch the context themselves, so a card
 * passes in only its own parts.
 */
#include "ui/shop/cards/CardParts.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/VideoStrategy.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"

namespace CardParts {
namespace {

// The context must exist before a card is filled, as it is dereferenced here.
PresentationContext& Presentation() { return *VornethBehavior<PresentationContext>::Context(); }

}  // namespace

bool ShowSprite(const engine::Ref<engine::Image>& image, const std::string& spriteId) {
  OfferDisplay::ShowPicture(image, spriteId, Presentation());
  return image && !spriteId.empty();
}

void SetName(const engine::Ref<engine::Text>& label, const std::string& name, std::int32_t id) {
  OfferDisplay::SetTitle(label, name, id, Presentation());
}

void SellFor(BuyButtonBehaviour& button, ArticleVO price, VideoRewardType video, const AvailabilityTest& isAvailable,
             engine::Delegate<> onPaid, engine::Delegate<> onRefused) {
  PresentationContext& context = Presentation();
  Shared<BuyButtonStrategy> strategy;
  // The order of the tests matters: an amount of 0 makes a claim button whatever the article is,
  // so a video price needs an amount other than 0 to reach its branch.
  if (price.Amount == 0 || price.Id == SpecialArticles::Free) {
    button.SetStyle(ButtonStyle::PositiveLarge);
    strategy = MakeShared<ClaimStrategy>(context, DateTime::MinValue());
  } else if (price.Id == SpecialArticles::VideoReward) {
    button.SetStyle(ButtonStyle::NeutralLarge);
    strategy = MakeShared<VideoStrategy>(
        VideoStrategyParameters{.VideoRewardType = video, .IsAvailable = isAvailable, .Context = context});
  } else {
    // This branch sets no style, so the button keeps the one it has.
    strategy = MakeShared<BuyWithArticlesStrategy>(context, price, isAvailable);
  }
  button.Init(strategy, std::move(onPaid), std::move(onRefused));
  // The claim strategy is not given the test, so for a free offer this is where it takes effect.
  // The check is made once; a later change shows after the card is filled again.
  if (!isAvailable()) button.Disable();
}

void FlyDispatcherFrom(const engine::Component& card, Dispatcher category) {
  Presentation().EventAggregator()->TriggerAsync(
      DispatcherPresentationEvents::OnDispatcherPurchased{{}, card.GetTransform().Position(), 1, category});
}

void SayLocked() { FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI166")); }

void ShowNotForSale(ButtonBehaviour& button) {
  button.Init(ButtonStyle::PositiveLarge, {});
  button.SetContent(LocalizationProvider::Translate("SHOP_NOT_FOR_SALE"));
  button.Disable();
}

}  // namespace CardParts
