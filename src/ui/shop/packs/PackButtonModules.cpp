/*
 * Gives pack cards their buttons: one leads to the roulette, one sells the pack, one opens the
 * card in a popup, and the last module moves the card's content into that popup and back. Show
 * sets up a button from the card's current Offer. Button states date from the last Show, so the
 * click handlers test expiry again. Delegates that may run later hold the offer themselves and do
 * not rely on the card.
 */
#include "ui/shop/packs/PackButtonModules.h"

#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop/packs/SpecialOfferEmulatorPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"

void SpecialOfferNavigateToRouletteModuleBehaviour::Show() {
  _navigateButton->Init(ButtonStyle::PositiveLarge,
                        engine::Bind<&SpecialOfferNavigateToRouletteModuleBehaviour::OnNavigateButtonClicked>(this));
  _navigateButton->SetContent(LocalizationProvider::Translate("GUI645"));
  _navigateButton->SetEnabled(!SpecialOfferPurchase::HasExpired(*Offer, *Context()));
}

void SpecialOfferNavigateToRouletteModuleBehaviour::OnNavigateButtonClicked() {
  // A share of its own keeps the offer alive whatever StepAside does to the card that held it.
  const Shared<SpecialOffer> offer = Offer;
  if (SpecialOfferPurchase::HasExpired(*offer, *Context())) return;
  Context()->ScreenNavigatorManager->NavigateToTrainRoulette(offer, ShopPopupBehaviour::StepAside());
}

void SpecialOfferPaymentModuleBehaviour::Show() {
  const ArticleVO price = PackDefinition().Price();
  // Leaves before Init, so OnBuyClicked is not bound for a pack without a valid price.
  if (!price.IsValid()) return CardParts::ShowNotForSale(*_buyButton);
  _buyButton->Init(ButtonStyle::PositiveLarge, engine::Bind<&SpecialOfferPaymentModuleBehaviour::OnBuyClicked>(this));
  _buyButton->SetEnabled(SpecialOfferPurchase::CanBuy(*Offer, *Context()));
  // Sold out is tested first, so a free pack that is gone does not still read as free. A valid
  // price with amount 0 takes the second branch, without a sprite; 50 gems take the last one, with
  // the price and the gem sprite.
  if (!Offer->IsAvailable()) {
    _buyButton->SetContent(LocalizationProvider::Translate("GUI359"));
  } else if (price.Amount == 0 || price.Id == SpecialArticles::Free) {
    _buyButton->SetContent(LocalizationProvider::Translate("GUI196"));
  } else {
    _buyButton->SetContent(OfferDisplay::Price(PackDefinition()), Context()->AssetManager->GetArticleSprite(price));
  }
}

void SpecialOfferPaymentModuleBehaviour::OnBuyClicked() {
  if (SpecialOfferPurchase::HasExpired(*Offer, *Context())) return;
  // Kept as one closure because it runs either at once or from the confirmation popup. By then the
  // card may be gone, hence the weakly assumed self and the captured offer.
  const auto buy = [offer = Offer, self = engine::Ref(this)] {
    SpecialOfferPurchase::Buy(offer, *Context(), [offer, self] {
      // The card is redrawn only if it still exists and still holds an offer. The steps below use
      // the captured offer and run either way.
      if (self && self->Offer) self->Show();
      SpecialOfferPurchase::AnimateReward(*offer, *Context());
      OpenContainersOf(*offer);
      SpecialOfferPurchase::ShowOpenedPlace(*offer, *Context());
    });
  };
  // An empty warning means there is nothing to confirm. Otherwise the purchase hangs on the popup,
  // and Buy tests expiry again through CanBuy.
  const std::string warning = DispatcherWarning(PackDefinition().Reward());
  if (warning.empty()) return buy();
  Context()->PopupManager->Open<ConfirmationPopupBehaviour>()->Show(ConfirmationPopupProperties{warning, buy});
}

std::string SpecialOfferPaymentModuleBehaviour::DispatcherWarning(const RewardVO& reward) {
  return OfferContents::ActiveDispatchersWarning(reward, *Context(), [](std::int32_t seconds) {
    return FormatExtensions::FormatTime(TimeSpan::FromSeconds(seconds));
  });
}

void SpecialOfferOpenInEmulatorModuleBehaviour::OpenInEmulator(const Shared<SpecialOffer>& offer) {
  Context()->PopupManager->Open<SpecialOfferEmulatorPopupBehaviour>()->Init(offer);
}

void SpecialOfferOpenInEmulatorModuleBehaviour::Show() {
  // The handler holds the offer of this Show; a card given another offer must be shown again
  // before the button follows.
  ShowDetailsButton->OnClick.Set([offer = Offer] { OpenInEmulator(offer); });
}

void SpecialOfferEmulationModuleBehaviour::SetEmulationActive(engine::Transform& frame, bool isActive) {
  // Remembered only once, while the content is still at home. Reading the parent at a later call
  // could return the popup's frame, and the content would never find its way back.
  if (!_ogParent) _ogParent = ContentTransform->Object().Parent();
  ContentTransform->Object().SetParent(isActive ? &frame.Object() : _ogParent.get(), false);
  for (const auto& object : ObjectsToDisable) object->SetActive(!isActive);
  for (const auto& object : ObjectsToEnable) object->SetActive(isActive);
  // The home parent is switched off only after the content has left it, and comes back on when the
  // content returns.
  _ogParent->SetActive(!isActive);
}
