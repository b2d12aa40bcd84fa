#include "server/Games.h"

#include "backend/requests/ResponseData.h"
#include "server/Refusal.h"

namespace server {
namespace {

/// A command that the server's copy of the rules refuses.
constexpr std::int64_t RuleCode = 6;

}  // namespace

void Games::Begin(Player& player, DateTime now) {
  _worlds.erase(player.PlayerId);
  _periods.Renew(player, now);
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
    for (const CommandData& command : commands) world->Execute(command);
    const std::vector<std::string> refused = world->TakeRefused();
    if (!refused.empty()) throw Refusal{RuleCode, "The server's rules refuse " + refused.front()};
    world->Save(player);
    player.LastSeen = now;
  } catch (...) {
    _worlds.erase(player.PlayerId);
    Find(player, now)->SetOwnCommands(std::move(ownCommands));  // the saved state knows their effect already
    throw;
  }
  // Nobody is interrupted while they do something.
  const bool isQuiet =
      std::ranges::all_of(commands, [](const auto& command) { return command.Command == "Game:Heartbeat"; });
  if (isQuiet && _periods.HasNews(player, now))
    throw Refusal{BackendErrorCodes::DefinitionVersionOutdated, "Something new has begun"};
  return world->TakePushes();
}

World* Games::Find(const Player& player, DateTime now) {
  if (_gameData.IsEmpty()) return nullptr;
  std::unique_ptr<World>& world = _worlds[player.PlayerId];
  if (world == nullptr) {
    _gameData.Publish(player);
    world = std::make_unique<World>(player, _gameData.FileOf(player.PlayerId), now, _seeds());
  }
  return world.get();
}

}  // namespace server
