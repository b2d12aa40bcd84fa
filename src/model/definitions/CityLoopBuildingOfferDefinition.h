/*
 * Describes an offer for a city loop building: where and from which level it is sold, how often,
 * and for what price. The price stands in two parallel lists of article ids and amounts, which
 * PriceArticles() joins at its first call.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// A building in the shop of the city loop.
struct CityLoopBuildingOfferDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_loop_building_shop";
  static constexpr ColumnName Columns[] = {
      {"Id", "offer_id"}, {"RegionId", "region"}, {"PlayerUnlockLevel", "level_from"}};

  std::int32_t Id = 0;
  std::int32_t BuildingId = 0;
  std::int32_t RegionId = 0;
  std::int32_t PlayerUnlockLevel = 0;
  std::int32_t AvailabilityCount = 0;  ///< how often it can be bought
  std::int32_t InitialLevel = 0;
  IntListColumn PriceArticleIds;
  IntListColumn PriceArticleAmounts;

  std::int32_t Key() const { return Id; }
  // The result refers to a list kept inside this row, so it must not outlive the row. Changing the
  // price columns after the first call no longer changes it.
  const std::vector<ArticleVO>& PriceArticles() const {
    return _price([this] { return DefinitionUtils::ParseArticles(PriceArticleIds(), PriceArticleAmounts()); });
  }

 private:
  Kept<std::vector<ArticleVO>> _price;
};
BOOST_DESCRIBE_STRUCT(CityLoopBuildingOfferDefinition, (),
                      (Id, BuildingId, RegionId, PlayerUnlockLevel, AvailabilityCount, InitialLevel, PriceArticleIds,
                       PriceArticleAmounts))
