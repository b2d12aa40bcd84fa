/*
 * Builds the price list of an upgrade from its raw columns.
 */
#include "model/definitions/TrainUpgradeDefinition.h"

#include "model/values/SpecialArticles.h"

const std::vector<ArticleVO>& TrainUpgradeDefinition::Price() const {
  return _price([this] {
    std::vector<ArticleVO> price;
    std::int32_t article = SpecialArticles::CommonTrainPart;
    for (const std::int32_t amount : TrainParts()) {
      if (amount > 0) price.push_back({article, amount});
      // Counts on even when an amount is skipped: {5, 0, 2} gives 5 of CommonTrainPart and 2 of
      // CommonTrainPart + 2.
      ++article;
    }
    if (GoldRaw > 0) price.push_back({SpecialArticles::Gold, GoldRaw});
    return price;
  });
}
