/*
 * Runs the button, price tag and cool-down of an offer that is bought in the roulette, and hides
 * button and tag for other offers. Init prepares the button, then InitPrice writes the price and
 * ends in InitCooldown, which schedules InitPrice again for the end of a running cool-down. That
 * later pass finds the end reached, shows the price and schedules nothing more. The helpers read
 * the base's Offer, so the base Init has to come first.
 */
#include "ui/shop/cards/OfferNavigateToRouletteModuleBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/values/SpecialArticles.h"
#include "ui/shop/cards/CardParts.h"

void OfferNavigateToRouletteModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  // A card filled anew during a cool-down still has the timer of its former offer, which would
  // otherwise fire for the new one.
  Unschedule<&OfferNavigateToRouletteModuleBehaviour::InitPrice>();
  // Done before the early return, so that an offer not bought in the roulette does not inherit the
  // cool-down panel.
  ShowCooldown(false);
  if (!CardParts::Show(_navigateButton, IsBoughtInRoulette(*offer))) return HidePrice();

  _navigateButton->Init(engine::Bind<&OfferNavigateToRouletteModuleBehaviour::OnNavigateButtonClicked>(this));
  _navigateButton->SetContent(LocalizationProvider::Translate("GUI645"));
  InitPrice();
  _navigateButton->SetEnabled(IsAvailable(*offer));
}

void OfferNavigateToRouletteModuleBehaviour::OnReturnToPool() {
  // Otherwise the timer could still write to a card that lies in the pool.
  Unschedule<&OfferNavigateToRouletteModuleBehaviour::InitPrice>();
}

void OfferNavigateToRouletteModuleBehaviour::InitPrice() {
  const ArticleVO price = Offer->Price().Article;
  // Video and free offers put their content on the button itself, so the tag stays hidden unless a
  // real price brings it back: 50 gems give the gem sprite and the text 50.
  HidePrice();
  if (price.Id == SpecialArticles::VideoReward) {
    _navigateButton->SetContent(Context()->AssetManager->GetArticleSprite(price));
  } else if (price.Id == SpecialArticles::Free) {
    _navigateButton->SetContent(LocalizationProvider::Translate("GUI196"));
  } else if (price.Id != SpecialArticles::None) {
    ShowPrice(Context()->AssetManager->GetArticleSprite(price), std::to_string(price.Amount));
  }
  UpdateButtonStyle();
  InitCooldown();
}

void OfferNavigateToRouletteModuleBehaviour::InitCooldown() {
  const DateTime end = Offer->AvailableFrom();
  const DateTime now = Context()->ServerTime();
  ShowCooldown(end > now);
  if (!CardParts::Show(_countdown, end > now)) return;
  // Keeps the tag's background but takes image and text off it, so no price shows while the
  // countdown runs.
  ShowPrice(nullptr, "");
  _countdown->Init(end, "");
  ScheduleOnce<&OfferNavigateToRouletteModuleBehaviour::InitPrice>(end);
}

void OfferNavigateToRouletteModuleBehaviour::UpdateButtonStyle() {
  const bool costsGems = Offer->Price().Article.Id == SpecialArticles::Gems;
  _navigateButton->SetStyle(costsGems ? ButtonStyle::PositiveLarge : ButtonStyle::NeutralLarge);
  SetTagStyle(costsGems ? ButtonStyle::PositiveSmall : ButtonStyle::NeutralSmall);
}

void OfferNavigateToRouletteModuleBehaviour::SetTagStyle(const std::string& name) {
  if (!_priceBackground) return;
  const ButtonStyle style = _stylesheet->GetStyle(name);
  // If the stylesheet answers with a style of another name, the tag keeps the sprite it has.
  if (style.Name != name) return;
  _priceBackground->Sprite = IsAvailable(*Offer) ? style.EnabledSprite : style.DisabledSprite;
}

void OfferNavigateToRouletteModuleBehaviour::ShowPrice(const engine::Ref<engine::Sprite>& sprite,
                                                       const std::string& text) {
  CardParts::Show(_priceBackground, true);
  if (CardParts::Show(_priceImage, static_cast<bool>(sprite))) _priceImage->Sprite = sprite;
  if (CardParts::Show(_priceText, !text.empty())) _priceText->Value = text;
}

void OfferNavigateToRouletteModuleBehaviour::HidePrice() { CardParts::Show(_priceBackground, false); }

void OfferNavigateToRouletteModuleBehaviour::ShowCooldown(bool isCoolingDown) {
  // The panels are only swapped as a pair; with just one of them present, hiding it would leave
  // nothing in its place.
  if (!_buttonPanel || !_cooldownPanel) return;
  CardParts::Show(_buttonPanel, !isCoolingDown);
  CardParts::Show(_cooldownPanel, isCoolingDown);
}

void OfferNavigateToRouletteModuleBehaviour::OnNavigateButtonClicked() {
  const Shared<IOffer> offer = Offer;  // the card may be filled anew meanwhile
  // A card may still show an offer that has ended, so the time is checked at the click. A click at
  // exactly AvailableTo still counts.
  if (offer->AvailableTo() >= Context()->ServerTime()) offer->OnShowRoulette();
}
