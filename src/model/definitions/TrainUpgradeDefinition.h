#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/Rarity.h"
#include "model/values/ArticleVO.h"

/// What it costs to reach a level, for the trains of one region and rarity.
struct TrainUpgradeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "train_upgrade";
  static constexpr ColumnName Columns[] = {
      {"Level", "train_level"}, {"Region", "train_region"}, {"Rarity", "train_rarity"}, {"GoldRaw", "gold"}};

  std::int32_t Level = 0;
  std::int32_t Region = 0;
  ::Rarity Rarity = ::Rarity::None;
  IntListColumn TrainParts;  ///< an amount for each rarity of train parts, common ones first
  std::int32_t GoldRaw = 0;

  /// Train parts, then gold; amounts of 0 are left out.
  const std::vector<ArticleVO>& Price() const;

 private:
  Kept<std::vector<ArticleVO>> _price;
};
BOOST_DESCRIBE_STRUCT(TrainUpgradeDefinition, (), (Level, Region, Rarity, TrainParts, GoldRaw))
