/*
 * Turns an article's id into a translated message that it is lacking: three special articles have
 * fixed text keys, and the others get theirs from the shop's lookup.
 */
#include "app/presentation/GameFormatUtils.h"

#include "model/shop/ShopUtils.h"
#include "model/values/SpecialArticles.h"

std::string GameFormatUtils::FormatMissing(std::int32_t articleId) {
  switch (articleId) {
    case SpecialArticles::EventPoint: return LocalizationProvider::Translate("EVENT_LIGHT_MISSING");
    case SpecialArticles::Population: return LocalizationProvider::Translate("PEOPLE_MISSING");
    case SpecialArticles::TrainBucks: return LocalizationProvider::Translate("FARE_TOKENS_MISSING");
    // The lookup takes an article with an amount, but only the id is known here, so the amount is
    // fixed at 1.
    default: return LocalizationProvider::Translate(std::string(ShopUtils::GetMissingArticleLocaKey({articleId, 1})));
  }
}
