/*
 * Describes a building of the city loop by its name, its asset and the highest level it can be
 * upgraded to.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// A building of the city loop, upgraded level by level.
struct CityLoopBuildingDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_loop_building";
  // The field name is plural and the column name is not, so the pair is spelled out.
  static constexpr ColumnName Columns[] = {{"HasVisualUpgrades", "has_visual_upgrade"}};

  std::int32_t Id = 0;
  std::string LocaKey;
  std::string AssetName;
  bool HasVisualUpgrades = false;
  std::int32_t MaxLevel = 0;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(CityLoopBuildingDefinition, (), (Id, LocaKey, AssetName, HasVisualUpgrades, MaxLevel))
