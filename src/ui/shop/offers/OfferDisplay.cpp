/*
 * Builds and writes the texts and pictures that offers share: availability, price, title, time
 * left and image. Availability and Price only return strings, and the other functions write to a
 * label or image that may be none. Times are measured against the server's clock, not the
 * device's.
 */
#include "ui/shop/offers/OfferDisplay.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/SpecialOffer.h"
#include "model/values/SpecialArticles.h"
#include "utils/text/DebugId.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/RichTextUtils.h"
#include "utils/text/StringExtensions.h"

namespace OfferDisplay {

std::string Availability(std::int32_t remaining, bool isUnlimited) {
  if (isUnlimited) return LocalizationProvider::Translate("GUI543");
  return LocalizationProvider::Translate("GUI430") + " " + std::to_string(remaining);
}

std::string Availability(const SpecialOffer& offer) {
  // A count of -1 in the definition means unlimited, and the remaining number then goes unused.
  return Availability(offer.AvailableCount(), offer.Definition->AvailableCount == -1);
}

std::string Price(const OfferSpecialPackDefinition& pack) {
  const ArticleVO price = pack.Price();
  if (price.Id == SpecialArticles::VideoReward) return LocalizationProvider::Translate("VIDEO_WATCH");
  const std::int32_t change = StringExtensions::ExtractInteger(pack.PriceModifier, 0);
  // At 0 there is no earlier price to show. At -100 or below, 100 + change is zero or negative,
  // and the division below would give no usable price.
  if (change == 0 || change <= -100) return GameFormatUtils::FormatArticle(price);
  // Undoes the change: 80 at -20 gives 80 * 100 / 80 = 100. Other results are rounded to a whole
  // number, so 99 at -30 gives 141.
  const ArticleVO before{price.Id, static_cast<std::int32_t>(std::lround(price.Amount * 100.0 / (100 + change)))};
  return GameFormatUtils::FormatArticle(price) + "  " +
         RichTextUtils::Size(RichTextUtils::Strikethrough(GameFormatUtils::FormatArticle(before)), 80);
}

void SetText(const Label& label, const std::string& text) {
  if (label) label->Value = text;
}

void SetTitle(const Label& label, const std::string& text, std::int32_t id, const PresentationContext& context) {
  SetText(label, text);
  // Comes after SetText, which would overwrite the id.
  if (label && context.IsDebug()) StringExtensions::AppendDebugId(*label, id);
}

void ShowTimeLeft(const Label& label, DateTime expiresAt, const PresentationContext& context) {
  const DateTime now = context.ServerTime();
  // A time equal to now already counts as over.
  if (expiresAt > now) SetText(label, FormatExtensions::FormatTime(expiresAt - now));
}

void ShowTimeLeftOrExpired(const Label& label, DateTime expiresAt, const PresentationContext& context) {
  if (expiresAt > context.ServerTime()) return ShowTimeLeft(label, expiresAt, context);
  SetText(label, LocalizationProvider::Translate("GUI344"));
}

void ShowPicture(const engine::Ref<engine::Image>& image, const std::string& spriteId,
                 const PresentationContext& context) {
  if (!image) return;
  // Switched both ways, so that an image hidden for one offer comes back for the next that has a
  // picture.
  image->Object().SetActive(!spriteId.empty());
  if (!spriteId.empty()) image->Sprite = context.AssetManager->GetSprite(spriteId);
}

}  // namespace OfferDisplay
