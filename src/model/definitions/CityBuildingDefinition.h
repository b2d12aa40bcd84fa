#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// The grade of a building.
enum class CityBuildingType : std::int32_t { None, Basic, Advanced, Superior };
BOOST_DESCRIBE_ENUM(CityBuildingType, None, Basic, Advanced, Superior)

/// A building for the city.
struct CityBuildingDefinition : DefinitionBase {
  static constexpr std::string_view Table = "city_building";
  static constexpr ColumnName Columns[] = {{"UnlockLevels", "unlock_level"}};

  std::int32_t Id = 0;
  CityBuildingType Type = CityBuildingType::None;
  std::string AssetName;
  std::string LocaKey;
  std::int32_t StartingPopulationAmount = 0;
  IntListColumn UnlockLevels;   ///< the player levels at which it becomes available
  std::int32_t UnlockedBy = 0;  ///< content that unlocks it instead; 0: none
  bool HasVisualUpgrades = false;

  std::int32_t Key() const { return Id; }
  bool HasCustomUnlock() const { return UnlockedBy > 0; }
  std::string ToString() const { return AssetName + " id=" + std::to_string(Id); }
};
BOOST_DESCRIBE_STRUCT(CityBuildingDefinition, (),
                      (Id, Type, AssetName, LocaKey, StartingPopulationAmount, UnlockLevels, UnlockedBy,
                       HasVisualUpgrades))
