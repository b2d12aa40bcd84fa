#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// A level of the warehouse.
struct WarehouseLevelDefinition : DefinitionBase {
  static constexpr std::string_view Table = "warehouse_level";
  static constexpr ColumnName Columns[] = {{"VisualRepresentation", "visual"}};

  std::int32_t Level = 0;
  std::int32_t Capacity = 0;
  IntListColumn UpgradeArticleIds;
  IntListColumn UpgradeArticleAmounts;
  std::int32_t VisualRepresentation = 0;  ///< the look of the building, from 1

  std::int32_t Key() const { return Level; }
  /// What it costs to reach this level.
  const std::vector<ArticleVO>& UpgradePrice() const { return ReadPrice().Articles; }
  /// The population that the city must be able to hold. It stands among the price's articles and is not paid.
  std::int32_t RequiredPopulationLimit() const { return ReadPrice().Population; }

 private:
  struct Price {
    std::vector<ArticleVO> Articles;
    std::int32_t Population = 0;
  };
  const Price& ReadPrice() const;
  Kept<Price> _price;
};
BOOST_DESCRIBE_STRUCT(WarehouseLevelDefinition, (),
                      (Level, Capacity, UpgradeArticleIds, UpgradeArticleAmounts, VisualRepresentation))
