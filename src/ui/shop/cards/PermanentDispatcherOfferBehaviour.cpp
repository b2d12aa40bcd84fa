/*
 * Shows the next level of the permanent dispatcher with its two prices and sends the upgrade when
 * one is chosen. Init asks the model for that level and either fills both buttons or shows the
 * panel that replaces them. A click passes the price stored by InitPrices to Buy, which sends the
 * command. A change of the permanent dispatcher runs Init again, so the card moves on to the level
 * that is next by then.
 */
#include "ui/shop/cards/PermanentDispatcherOfferBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/VideoStrategy.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop/offers/SpecialOfferPopup.h"

void PermanentDispatcherOfferBehaviour::Init() {
  RegisterEvent<&PermanentDispatcherOfferBehaviour::OnDispatcherChanged>();
  const auto next = Context()->GetModel<IDispatcherModel>()->GetNextDispatcherPermanent();
  // The card has two buttons, so a level must have exactly two prices. One with a single price or
  // three is treated as if there were no next level.
  const bool isForSale = next && next->PriceArticles().size() == 2;
  _buyButtonsPanel->SetActive(isForSale);
  _maxCountPanel->SetActive(!isForSale);
  if (!isForSale) return _notificationBubble->SetActive(false);
  InitPrices(*next);
  InitNotificationBubble(*next);
}

void PermanentDispatcherOfferBehaviour::InitPrices(const OfferPermanentDispatcherDefinition& next) {
  using Card = PermanentDispatcherOfferBehaviour;
  for (std::size_t place = 0; place < next.PriceArticles().size(); ++place) {
    const ArticleVO price = next.PriceArticles()[place];
    // Price and level belong together by their place in the two lists; at throws if there are
    // fewer levels than prices.
    const std::int32_t unlockLevel = next.UnlockLevels().at(place);
    // The article picks the button, not its place in the list, so gems may come first or second.
    if (price.Id == SpecialArticles::Gems) {
      _gemPrice = price;
      InitBuyButton(*_buyForGemsButton, price, *_unlockLevelForGemsText, unlockLevel,
                    engine::Bind<&Card::OnBuyForGemsClicked>(this));
    } else {
      _articlePrice = price;
      InitBuyButton(*_buyForArticlesButton, price, *_unlockLevelForArticlesText, unlockLevel,
                    engine::Bind<&Card::OnBuyForArticlesClicked>(this));
    }
  }
}

void PermanentDispatcherOfferBehaviour::InitBuyButton(BuyButtonBehaviour& button, ArticleVO price,
                                                      engine::Text& caption, std::int32_t unlockLevel,
                                                      engine::Delegate<> onClick) {
  // The button keeps this check and can ask it again, while the caption is worked out once. For
  // unlock level 20, a player at 19 gets the caption that names level 20, and it stays until the
  // next Init even if the player reaches 20 meanwhile.
  const auto isUnlocked = [unlockLevel] { return MeetsLevelRequirement(unlockLevel); };
  button.Init(MakeShared<BuyWithArticlesStrategy>(*Context(), price, isUnlocked), std::move(onClick),
              [] { CardParts::SayLocked(); });
  caption.Value =
      isUnlocked() ? LocalizationProvider::Translate("GUI311") : LocalizationProvider::Translate("GUI078", unlockLevel);
}

void PermanentDispatcherOfferBehaviour::InitNotificationBubble(const OfferPermanentDispatcherDefinition& next) {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  const bool wasSeen = Context()->GetModel<IDispatcherModel>()->IsDispatcherPermanentVisitedInShop(level);
  // One reached level is enough: with unlock levels 10 and 25, a player at 12 sees the bubble,
  // unless the model already has the visit noted for level 12.
  _notificationBubble->SetActive(!wasSeen && std::ranges::any_of(next.UnlockLevels(), MeetsLevelRequirement));
}

bool PermanentDispatcherOfferBehaviour::MeetsLevelRequirement(std::int32_t level) {
  return Context()->GetModel<IPlayerModel>()->Level() >= level;
}

void PermanentDispatcherOfferBehaviour::Buy(ArticleVO price) {
  // If this check fails, nothing flies and no command is sent.
  if (!ShopPayment::CheckStock(*Context(), price)) return;
  CardParts::FlyDispatcherFrom(*this, Dispatcher::Permanent);
  // The command names only the article that pays, not the amount.
  Context()->ProcessCommand(PermanentDispatcherUpgradeInput{.UpgradeArticleId = price.Id});
}

void PermanentDispatcherOfferBehaviour::OnDispatcherChanged(const DispatcherModel::OnDispatcherChangedEvent& event) {
  // Changes of other dispatchers leave this card as it is.
  if (event.DispatcherType == Dispatcher::Permanent) Init();
}
