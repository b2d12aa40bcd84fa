#pragma once
#include "model/definitions/DefinitionBase.h"

/// How many parcels the city has from a player level on.
struct CityBuildingParcelsUnlockDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_building_parcels_unlock";

  std::int32_t Level = 0;
  std::int32_t ParcelsCount = 0;
  std::int32_t Visuals = 0;  ///< the look of the city area
};
BOOST_DESCRIBE_STRUCT(CityBuildingParcelsUnlockDefinition, (), (Level, ParcelsCount, Visuals))
