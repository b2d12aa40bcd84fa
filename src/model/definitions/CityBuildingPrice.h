#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// What a building costs the first time, the second time, and so on.
struct CityBuildingPrice : DefinitionBase {
  static constexpr std::string_view Table = "city_building_price";

  std::int32_t BuildingId = 0;
  std::int32_t Offer = 0;  ///< 1: the first purchase
  IntListColumn PriceArticleIds;
  IntListColumn PriceArticleAmounts;

  const std::vector<ArticleVO>& PriceArticles() const {
    return _price([this] { return DefinitionUtils::ParseArticles(PriceArticleIds(), PriceArticleAmounts()); });
  }

 private:
  Kept<std::vector<ArticleVO>> _price;
};
BOOST_DESCRIBE_STRUCT(CityBuildingPrice, (), (BuildingId, Offer, PriceArticleIds, PriceArticleAmounts))
