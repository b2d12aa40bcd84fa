/*
 * Shows a pack's badge picture first and then its texts, which are skipped when there is no image
 * field or no sprite name. TranslateTitle decides whether the texts are used as keys or as they
 * stand.
 */
#include "ui/shop2019/rewards/ShopOfferPackBadgeBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/SpecialOffer.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"

void ShopOfferPackBadgeBehaviour::Init(const SpecialOffer& offer) { Init(*offer.Definition); }

void ShopOfferPackBadgeBehaviour::Init(const OfferSpecialPackDefinition& pack) {
  OfferDisplay::ShowPicture(BadgeImage, pack.UiBadgeSprite, *Context());
  if (!BadgeImage || pack.UiBadgeSprite.empty()) return;

  const auto show = [&](const engine::Ref<engine::Text>& label, const std::string& text) {
    OfferDisplay::SetText(label, TranslateTitle ? LocalizationProvider::Translate(text) : text);
  };
  // One title field is enough to turn off the search for a text below the image.
  const bool hasTitles = BadgeTitleTextMajor || BadgeTitleTextMinor;
  show(hasTitles ? BadgeTitleTextMajor : BadgeImage->Object().GetComponentInChildren<engine::Text>(), pack.UiBadgeText);
  show(BadgeTitleTextMinor, pack.UiBadgeDescription);
}
