#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A level of the player.
struct PlayerLevelDefinition : DefinitionBase {
  static constexpr std::string_view Table = "player_level";
  static constexpr ColumnName Columns[] = {{"Reward", "rewards"}};

  std::int32_t Level = 0;
  std::int32_t Xp = 0;  ///< experience to rise from here to the next level
  RewardColumn Reward;  ///< for reaching this level

  std::int32_t Key() const { return Level; }
};
BOOST_DESCRIBE_STRUCT(PlayerLevelDefinition, (), (Level, Xp, Reward))
