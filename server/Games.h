#pragma once
#include <memory>
#include <random>
#include <string>
#include <utility>
#include <vector>

#include "server/DatedGameData.h"
#include "server/Periods.h"
#include "server/World.h"

namespace server {

/// For a player who comes: what was won and not claimed waits as a gift, and then the next begins for what has ended.
/// Whether anything has begun.
bool BringUpToDate(Player& player, const Periods& periods, const DatedGameData& gameData, DateTime now);

/// The worlds of the players who are here, and the game data that each of them plays with.
class Games {
 public:
  Games(const std::filesystem::path& definitions, const std::filesystem::path& newPlayerFile, std::uint32_t seed,
        World::FindGuildName findGuildName)
      : _gameData(definitions),
        _periods(newPlayerFile, definitions),
        _findGuildName(std::move(findGuildName)),
        _seeds(seed) {}

  /// From the player's saved state, as the client is about to load it.
  void Begin(Player& player, DateTime now);
  /// Runs the commands in the player's world and saves it; gives what the client gets for them. When the rules refuse
  /// one, nothing of them stays.
  std::vector<CommandDataEnvelope> Execute(Player& player, const std::vector<CommandData>& commands, DateTime now);
  /// None without game data: then commands are only kept.
  World* Find(const Player& player, DateTime now);
  /// What this player's client downloads.
  std::filesystem::path DataOf(const std::string& playerId) const { return _gameData.FileOf(playerId); }

 private:
  using PlayerWorld = std::pair<std::string, std::unique_ptr<World>>;
  void End(const std::string& playerId);

  const DatedGameData _gameData;
  const Periods _periods;
  const World::FindGuildName _findGuildName;
  std::mt19937 _seeds;               ///< one for each world
  std::vector<PlayerWorld> _worlds;  ///< by player id; the last is the latest in use
};

}  // namespace server
