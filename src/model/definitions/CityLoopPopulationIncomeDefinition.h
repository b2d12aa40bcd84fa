/*
 * Maps a building level to its hourly population income. The level itself is the key, so buildings
 * of the same level share one row.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// What a building of the city loop brings.
struct CityLoopPopulationIncomeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_loop_population_income";
  static constexpr ColumnName Columns[] = {{"Level", "building_level"}, {"PopulationIncomePerHour", "income_per_hour"}};

  std::int32_t Level = 0;
  std::int32_t PopulationIncomePerHour = 0;

  std::int32_t Key() const { return Level; }
};
BOOST_DESCRIBE_STRUCT(CityLoopPopulationIncomeDefinition, (), (Level, PopulationIncomePerHour))
