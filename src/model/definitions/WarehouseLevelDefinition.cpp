/*
 * Splits an upgrade's article list in two: the first population entry becomes the required limit
 * and leaves the list, so UpgradePrice holds what is paid.
 */
#include "model/definitions/WarehouseLevelDefinition.h"

#include "model/values/SpecialArticles.h"

const WarehouseLevelDefinition::Price& WarehouseLevelDefinition::ReadPrice() const {
  return _price([this] {
    Price price{DefinitionUtils::ParseArticles(UpgradeArticleIds(), UpgradeArticleAmounts())};
    const auto population = std::ranges::find(price.Articles, SpecialArticles::Population, &ArticleVO::Id);
    if (population != price.Articles.end()) {
      price.Population = population->Amount;
      price.Articles.erase(population);
    }
    return price;
  });
}
