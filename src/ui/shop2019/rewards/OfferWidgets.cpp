/*
 * Fills the small parts of an offer card: time left and stock, info button, overlay, badge and
 * price. Values go straight into the fields of the template. Two parts also keep state: the
 * constraints store the expiry for later updates, and the info button stores its keys until the
 * click.
 */
#include "ui/shop2019/rewards/OfferWidgets.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/SpecialOffer.h"
#include "ui/framework/conditions/ShopOfferUtils.h"
#include "ui/framework/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"

void ShopOfferConstraintsBehaviour::Init(DateTime expiration, const std::string& count) {
  _expiration = expiration;
  AvailableCountText->Value = LocalizationProvider::Translate("GUI430") + " " + count;
  // Draws the time at once, so a reused card does not show the previous offer's time until the
  // next update.
  Update();
}

void ShopOfferConstraintsBehaviour::Update() {
  if (_expiration) OfferDisplay::ShowTimeLeftOrExpired(RemainingTimeText, *_expiration, *Context());
}

void OfferInfoButtonBehaviour::Start() {
  MainButton->OnClick.Set(engine::Bind<&OfferInfoButtonBehaviour::OnClick>(this));
}

void OfferInfoButtonBehaviour::Init(const std::optional<std::string>& titleKey,
                                    const std::optional<std::string>& bodyKey) {
  // The current member is the fallback, so after a call with a key, a call without one keeps that
  // key.
  InfoTitleLocaKey = titleKey.value_or(InfoTitleLocaKey);
  InfoBodyLocaKey = bodyKey.value_or(InfoBodyLocaKey);
}

void OfferInfoButtonBehaviour::OnClick() {
  Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->Init(InfoTitleLocaKey, InfoBodyLocaKey);
}

void OverlayBehaviour::Show(bool enabled, bool showText) {
  Object().SetActive(enabled);
  if (OverlayText) OverlayText->Object().SetActive(showText);
}

void ShopOfferPackBadgeBehaviour::Init(const SpecialOffer& offer) { Init(*offer.Definition); }

void ShopOfferPackBadgeBehaviour::Init(const OfferSpecialPackDefinition& pack) {
  OfferDisplay::ShowPicture(BadgeImage, pack.UiBadgeSprite, *Context());
  // ShowPicture has to run before this exit, as it also handles a pack without a sprite.
  if (!BadgeImage || pack.UiBadgeSprite.empty()) return;

  const auto show = [&](const engine::Ref<engine::Text>& label, const std::string& text) {
    OfferDisplay::SetText(label, TranslateTitle ? LocalizationProvider::Translate(text) : text);
  };
  const bool hasTitles = BadgeTitleTextMajor || BadgeTitleTextMinor;
  // The search below the image takes place when both title fields are missing. With just the minor
  // one set, no text is searched for.
  show(hasTitles ? BadgeTitleTextMajor : BadgeImage->Object().GetComponentInChildren<engine::Text>(), pack.UiBadgeText);
  show(BadgeTitleTextMinor, pack.UiBadgeDescription);
}

void ShopPriceElementBehaviour::Init(const OfferContainerDefinition& offer) {
  ShopOfferUtils::RefreshPriceText(PriceText, offer, *Context());
  ShopOfferUtils::RefreshPriceArticleIcon(PriceArticleImage, offer, *Context());
}
