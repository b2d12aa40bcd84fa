#include "server/Games.h"

#include "backend/requests/ResponseData.h"
#include "engine/log/Logger.h"
#include "server/NewPlayer.h"
#include "server/Refusal.h"
#include "server/rules/Endings.h"

namespace server {
namespace {

/// A command that the server's copy of the rules refuses.
constexpr std::int64_t RuleCode = 6;
/// Of a client's clock behind the one here, or of this one behind the client's.
const TimeSpan LargestLag = TimeSpan::FromMinutes(5);

}  // namespace

bool BringUpToDate(Player& player, const Periods& periods, const DatedGameData& gameData, DateTime now) {
  ComeBackInTime(player, now);
  if (periods.HasEnd(player, now)) {
    gameData.Publish(player);  // when the disk is full, the login fails and no prize is lost
    // What has expired goes next. When it makes no sense any more, only the prizes are lost.
    engine::Guard("Prizes that nobody has claimed", [&] {
      World game(player, gameData.FileOf(player.PlayerId), now, 0);
      HandOverPrizes(game, now);
      game.Save(player);
    });
  }
  return periods.Renew(player, now);
}

void Games::Begin(Player& player, DateTime now) {
  End(player.PlayerId);
  BringUpToDate(player, _periods, _gameData, now);
  World* world = Find(player, now);
  if (world == nullptr) return;
  world->Begin();
  world->Save(player);
}

std::vector<CommandDataEnvelope> Games::Execute(Player& player, const std::vector<CommandData>& commands,
                                                DateTime now) {
  World* world = Find(player, now);
  if (world == nullptr) return {};
  std::vector<CommandData> ownCommands = world->OwnCommands();
  try {
    for (const CommandData& command : commands) {
      if (command.Time < player.LoginTime - LargestLag || command.Time > now + LargestLag)
        throw Refusal{RuleCode, "The time of " + command.Command + " lies outside of the session"};
      world->Execute(command);
    }
    const std::vector<std::string> refused = world->TakeRefused();
    if (!refused.empty()) throw Refusal{RuleCode, "The server's rules refuse " + refused.front()};
    world->Save(player);
    player.LastSeen = now;
    if (!std::ranges::all_of(commands, [](const auto& command) { return command.Command == CommandData::Heartbeat; }))
      player.LastDeed = now;
  } catch (...) {
    End(player.PlayerId);
    Find(player, now)->SetOwnCommands(std::move(ownCommands));  // the saved state knows their effect already
    throw;
  }
  if (_periods.HasNews(player, now))
    throw Refusal{BackendErrorCodes::DefinitionVersionOutdated, "Something new has begun"};
  return world->TakePushes();
}

World* Games::Find(const Player& player, DateTime now) {
  if (_gameData.IsEmpty()) return nullptr;
  const auto found = std::ranges::find(_worlds, player.PlayerId, &PlayerWorld::first);
  if (found != _worlds.end()) {
    std::rotate(found, found + 1, _worlds.end());
    return _worlds.back().second.get();
  }
  constexpr std::size_t Most = 10;  // any can be made again from the saved state
  if (_worlds.size() >= Most) {
    _gameData.Forget(_worlds.front().first);
    _worlds.erase(_worlds.begin());
  }
  _gameData.Publish(player);
  auto world = std::make_unique<World>(player, _gameData.FileOf(player.PlayerId), now, _seeds(), _findGuildName);
  return _worlds.emplace_back(player.PlayerId, std::move(world)).second.get();
}

void Games::End(const std::string& playerId) {
  std::erase_if(_worlds, [&](const PlayerWorld& world) { return world.first == playerId; });
}

}  // namespace server
