/*
 * Prices the skipping of a wait in gems, works out what a player holds toward a list of articles,
 * and sums articles into a group. Amounts are 32-bit: sums, differences and the price's
 * coefficient go through the wrapping helpers, so an overflow wraps around instead of being
 * undefined.
 */
#include "model/articles/ArticleUtils.h"

#include <cmath>

#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

ArticleVO GameModelExtensions::GetSpeedUpPrice(const IGameModelContext& context, double remainingSeconds,
                                               std::int32_t coefficient) {
  // At or below the limit the price is 0 gems, and the default of 0 leaves only a wait that is
  // already over free.
  const std::int32_t freeLimit = context.Definitions().GetGameSettingIntOrDefault(MODULE_GAME, SPEED_UP_FREE_LIMIT, 0);
  if (remainingSeconds <= freeLimit) return {SpecialArticles::Gems, 0};
  // The server takes the same steps in single and double precision: keep them apart.
  const float minutes = std::pow(static_cast<float>(remainingSeconds / 60), 0.6f);
  // An hour gives 1 + 60^0.6, about 12.67, which is rounded up to 13 gems; a coefficient of 2
  // makes it 26, as it multiplies after the rounding.
  const auto price = static_cast<float>(remainingSeconds / 3600 + minutes);
  return {SpecialArticles::Gems, WrappingMultiply(static_cast<std::int32_t>(std::ceil(price)), coefficient)};
}

std::vector<ArticleVO> ArticleExtensions::CalculateRemainingArticles(std::span<const ArticleVO> missingArticles,
                                                                     std::span<const ArticleVO> requiredArticles) {
  std::vector<ArticleVO> remaining;
  for (const ArticleVO& required : requiredArticles) {
    const auto missing = std::find_if(missingArticles.begin(), missingArticles.end(),
                                      [&](const ArticleVO& article) { return article.Id == required.Id; });
    // An article that is not listed as missing counts as held in full: of 10 required with 3
    // missing, 7 remain.
    const std::int32_t lacking = missing == missingArticles.end() ? 0 : missing->Amount;
    remaining.push_back({required.Id, WrappingSubtract(required.Amount, lacking)});
  }
  return remaining;
}

void ArticleGroup::Add(const ArticleVO& article) {
  std::int32_t& amount = _articles[article.Id];
  amount = WrappingAdd(amount, article.Amount);
}

void ArticleGroup::Add(std::span<const ArticleVO> articles) {
  for (const ArticleVO& article : articles) Add(article);
}

void ArticleGroup::Multiply(float value) {
  for (auto& [id, amount] : _articles) {
    // Each amount is rounded by itself: 5 times 1.5 becomes 8.
    amount = static_cast<std::int32_t>(std::ceil(static_cast<float>(amount) * value));
  }
}

std::vector<ArticleVO> ArticleGroup::ToArray() const {
  std::vector<ArticleVO> articles;
  for (const auto& [id, amount] : _articles) articles.push_back({id, amount});
  return articles;
}
