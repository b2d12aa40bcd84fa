#pragma once
#include "model/definitions/DefinitionBase.h"

/// The population that completes a level of a building.
struct CityBuildingLevelPopulationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_building_level_population";

  std::int32_t TypeId = 0;  ///< a CityBuildingType
  std::int32_t Level = 0;
  std::int32_t TotalPopulation = 0;
};
BOOST_DESCRIBE_STRUCT(CityBuildingLevelPopulationDefinition, (), (TypeId, Level, TotalPopulation))
