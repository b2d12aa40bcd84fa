#pragma once
#include "model/definitions/DefinitionBase.h"

/// How many rails the player's station has from a player level on.
struct PlayerStationRailUnlock : DefinitionBase {
  static constexpr std::string_view Table = "rails_unlock";

  std::int32_t Level = 0;
  std::int32_t RailsCount = 0;
  std::int32_t Visuals = 0;  ///< the look of the rail area, from 0
};
BOOST_DESCRIBE_STRUCT(PlayerStationRailUnlock, (), (Level, RailsCount, Visuals))
