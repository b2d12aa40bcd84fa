#pragma once
#include "model/definitions/DefinitionBase.h"

/// The look of a building at one level; without a row it is 1.
struct CityLoopBuildingVisualUpgradeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_loop_building_visual_upgrade";
  static constexpr ColumnName Columns[] = {{"Id", "building_id"}};

  std::int32_t Id = 0;  ///< city_loop_building
  std::int32_t Level = 0;
  std::int32_t Visual = 0;
};
BOOST_DESCRIBE_STRUCT(CityLoopBuildingVisualUpgradeDefinition, (), (Id, Level, Visual))
