#pragma once
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "model/values/RewardVO.h"
#include "server/Records.h"
#include "server/World.h"

namespace server {

/// A command that was carried out, as the rules look at it.
struct Turn {
  World& Game;
  const std::string& Command;
  const json::object& Input;

  std::int32_t Number(std::string_view parameter) const;
  std::string Text(std::string_view parameter) const;
};

/// The game itself asks for nothing else; its models leave it to the server to check.
template <bool (*IsFair)(const Turn& turn)>
void Require(const Turn& turn) {
  if (!IsFair(turn)) turn.Game.Refuse(turn.Command);
}

inline std::string TimeIn(const World& game, double seconds) {
  return WholeSeconds(game.ServerTime().AddSeconds(seconds)).ToText();
}
inline std::string Never() { return DateTime::MinValue().ToText(); }

inline std::int32_t LevelOf(const World& game) { return game.Models().GetReadOnly<IPlayerModel>()->Level(); }
inline ItemVO Articles(std::int32_t id, std::int32_t amount) { return ItemVO::FromArticle({id, amount}); }

/// An id that none of the player's trains or buildings has or had; a new player owns some already.
std::int32_t NextInstanceId(World& game, const std::string& kind, const json::array& owned);

template <class Items>
const auto& AnyOf(World& game, const Items& items) {
  if (std::empty(items)) throw std::logic_error("The game data offers nothing to choose from");
  return items[static_cast<std::size_t>(game.Random(static_cast<std::int32_t>(std::size(items))))];
}

}  // namespace server
