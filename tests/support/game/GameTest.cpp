/*
 * Assembles one player as JSON, gives it to a server whose clock stands still, and runs a game
 * against that server. The player is built in layers: the base player, then the steps past the
 * welcome unless the test wants a newcomer, then the test's own changes, which therefore win.
 * StartServer runs once in a test, from Play or Server, whichever comes first; changes passed to a
 * later Play have no effect. SentCommands reads back what the server received, and TearDown judges
 * the log once the game is gone.
 */
#include "support/game/GameTest.h"

#include <boost/json.hpp>
#include <iostream>

#include "app/main/MainContext.h"
#include "backend/facade/VornethEndpoints.h"
#include "debug/DevelopmentMode.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "support/RichPlayer.h"
#include "support/TestSeed.h"
#include "support/game/GameData.h"
#include "ui/popups/events/EventManagerBehaviour.h"

namespace {

constexpr double AMondayMorning = 1'780'912'800;  // 2026-06-08, 10:00

constexpr std::string_view PastTheWelcome = R"({"gifts": [], "jobs": {"Jobs": []},
    "tutorial": {"Groups": ["first_train", "first_job", "first_product", "first_house", "first_ship", "first_journey", "trigger_region2_unlocked"]},
    "locations": {"Skins": [{"LocationId": 6, "SkinId": 1}]}, "monthly_reward": {"LastClaimedAt": "@-01:00:00"},
    "player_feature": {"Features": ["no_special_offer_popups"]},
    "shop": {"SpecialOffers": [{"DefinitionId": 1, "AvailableFrom": "@-00:00:01", "ExpireAt": "@7.00:00:00",
                                "Presented": false, "SpecialOfferPacks": [{"DefinitionId": 1, "PurchaseCount": 0}]}]}})";

// Merges only where both sides are objects. {"player": {"PlayerLevel": 7}} keeps the player's
// other members, whereas an array such as "Buildings" replaces the old one whole.
void LayOver(boost::json::value& target, const boost::json::value& changes) {
  if (!target.is_object() || !changes.is_object()) {
    target = changes;
    return;
  }
  // A missing member is created here as null, which is no object, so the nested call assigns the
  // change whole.
  for (const auto& member : changes.get_object()) LayOver(target.get_object()[member.key()], member.value());
}

void PassTheWelcome(boost::json::value& player) {
  boost::json::array& stock = player.at("warehouse").at("Articles").as_array();
  for (const auto& article : Definitions::Open("1", GAME_DATA_FILE)->Get<ArticleDefinition>()) {
    if (article->Type == ArticleType::Special || article->EventId != 0) continue;
    const auto isThis = [&](const boost::json::value& owned) { return owned.at("Id") == article->Id; };
    // Articles already in stock keep their amount; only missing ones are added, with 5 each.
    if (std::none_of(stock.begin(), stock.end(), isThis)) stock.push_back({{"Id", article->Id}, {"Amount", 5}});
  }
  LayOver(player, reflect::ParseJson(PastTheWelcome));
}

}  // namespace

GameTest::GameTest() = default;
GameTest::~GameTest() = default;

void GameTest::TearDown() {
  if (!_game) return;
  // The game goes first, so that errors logged while it shuts down are counted too.
  _game.reset();
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
  if (!HasFailure()) return;
  // Such as of a command that nobody registered.
  for (const std::string& warning : _log.Warnings()) std::cout << "warning: " << warning << '\n';
}

void GameTest::StartServer(std::string_view changes) {
  boost::json::value player =
      _isRich ? RichPlayer() : reflect::ParseJson(engine::ReadTextFile("server/new-player.json"));
  if (!_isNewcomer) PassTheWelcome(player);
  LayOver(player, reflect::ParseJson(changes));
  _server = std::make_unique<server::GameServer>(
      server::GameServerOptions{.StateFile = _folder.Path() / "players.json",
                                .NewPlayerFile = _folder.Write("new-player.json", reflect::ToText(player)),
                                .DefinitionsFile = GameDataFile(_folder),
                                .IsForDevelopers = true,
                                .StoppedClock = DateTime::FromUnixSeconds(AMondayMorning),
                                .Seed = TestSeed()});
}

server::GameServer& GameTest::Server() {
  if (!_server) StartServer("{}");
  return *_server;
}

Game& GameTest::Play(std::string_view changes) {
  if (!_server) StartServer(changes);
  // A running game is destroyed before the next is made; the server and the client folder stay the
  // same.
  _game.emplace(*_server, _folder.Path() / "client");
  // Only now that the settings have been made: the tools are there, but locked regions stay locked.
  SwitchToDevelopmentMode();
  engine::Logger::SetVerbose(true);
  if (!_eventsFollowTheClock) {
    // Added before Start, so that the scenes loaded during the start are caught as well.
    engine::Engine::Get().GetScenes().OnLoaded.Add([this](engine::Scene&, engine::LoadMode) {
      if (const auto watch = _game->Find<EventManagerBehaviour>()) watch->SetEnabled(false);
    });
  }
  if (!_game->Start()) throw std::runtime_error("The game did not start: " + testing::PrintToString(_log.Faults()));
  _game->Wait(1);
  return *_game;
}

void GameTest::HoldAnswers(double seconds) {
  Server().Spoil([seconds](const server::Request& request) {
    // Only requests that carry commands are delayed; others are answered without delay.
    const bool isBatch = request.Path.find(VornethEndpoints::CommandProcessingCollection) != std::string::npos;
    return server::AnswerFault{.DelaySeconds = isBatch ? seconds : 0};
  });
}

std::vector<std::string> GameTest::SentCommands(std::string_view part) {
  if (_game) {
    BackendFacade& backend = *VornethBehavior<MainContext>::Context()->Backend;
    // Commands wait in an open batch, so it is sent and the game stepped until none is pending.
    // Calling this therefore moves the game on by some frames.
    backend.SendCommandsSoon();
    _game->StepUntil([&] { return !backend.HasPendingCommands(); });
  }
  std::vector<std::string> commands;
  for (const CommandCollection& batch : Server().Batches()) {
    for (const CommandData& command : batch.Commands) {
      if (command.Command == "Game:Heartbeat") continue;
      std::string written = command.Command + " " + reflect::WriteJson(command.Parameters);
      // The text is sought in name and parameters together; an empty one matches every command.
      if (written.find(part) != std::string::npos) commands.push_back(std::move(written));
    }
  }
  return commands;
}
