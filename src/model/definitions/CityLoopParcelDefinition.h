#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// A parcel of the city loop.
struct CityLoopParcelDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_loop_parcel";
  static constexpr ColumnName Columns[] = {{"Id", "parcel_number"}};

  std::int32_t Id = 0;
  std::int32_t Wave = 0;  ///< it can be bought once the current wave has come so far
  IntListColumn PriceArticleIds;
  IntListColumn PriceArticleAmounts;
  std::int32_t LevelFrom = 0;
  std::int32_t RequiredParcelsCount = 0;  ///< owned parcels that open its wave

  std::int32_t Key() const { return Id; }
  const std::vector<ArticleVO>& Price() const {
    return _price([this] { return DefinitionUtils::ParseArticles(PriceArticleIds(), PriceArticleAmounts()); });
  }
  std::string ToString() const {
    return "id=" + std::to_string(Id) + " wave=" + std::to_string(Wave) + " level_from=" + std::to_string(LevelFrom);
  }

 private:
  Kept<std::vector<ArticleVO>> _price;
};
BOOST_DESCRIBE_STRUCT(CityLoopParcelDefinition, (),
                      (Id, Wave, PriceArticleIds, PriceArticleAmounts, LevelFrom, RequiredParcelsCount))
