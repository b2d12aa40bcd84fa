#pragma once
#include "model/definitions/DefinitionBase.h"

/// The features that rules know by name.
namespace GameFeatureId {
inline constexpr std::int32_t OfferWall = 15;
inline constexpr std::int32_t CityLoop = 19;
}  // namespace GameFeatureId

/// A feature that the game data can switch on or off.
struct GameFeatureDefinition : DefinitionBase {
  static constexpr std::string_view Table = "game_features";
  static constexpr ColumnName Columns[] = {{"PlayerLevel", "level_google_play_platform"}};

  std::int32_t Id = 0;
  bool Enabled = false;
  std::int32_t PlayerLevel = 0;  ///< the player level from which it is offered

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(GameFeatureDefinition, (), (Id, Enabled, PlayerLevel))
