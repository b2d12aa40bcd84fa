#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A number of one building.
struct BuildingsVO {
  std::int32_t BuildingId = 0;
  std::int32_t Count = 0;
  friend bool operator==(const BuildingsVO&, const BuildingsVO&) = default;
};

/// "3;1|5;2": building and count.
std::vector<BuildingsVO> ParseBuildings(const std::string& text);

/// The buildings that a player level unlocks.
struct CityBuildingUnlockDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_building_unlock";

  std::int32_t PlayerLevel = 0;
  PackedColumn<std::vector<BuildingsVO>, &ParseBuildings> BuildingsIdsUnlocked;
};
BOOST_DESCRIBE_STRUCT(CityBuildingUnlockDefinition, (), (PlayerLevel, BuildingsIdsUnlocked))
