#pragma once
#include <gmock/gmock.h>

#include <memory>
#include <optional>

#include "support/LogCapture.h"
#include "support/TempFolder.h"
#include "support/game/Game.h"

/// A server with a new player, who has some of every cargo: any job can be served. The tutorial is done and the
/// welcome gift taken.
///
///   TEST_F(DepotTest, UpgradesATrain) {
///     Game& game = Play(R"({"player": {"PlayerLevel": 7}})");
///     game.Tap("Hud/Depot");
///     …
///     EXPECT_THAT(SentCommands(), ElementsAre(R"(Train:Upgrade {"TrainId":1})"));
class GameTest : public testing::Test {
 protected:
  GameTest();
  ~GameTest() override;
  /// After Play, an error in the log fails the test; one that expects some looks at them and clears the log.
  void TearDown() override;

  /// Starts the game and lets its first second pass. `changes` is laid over server/new-player.json: objects member by
  /// member, anything else whole. A second call starts the same player's game again.
  Game& Play(std::string_view changes = "{}");
  server::GameServer& Server();
  /// From now on the answers to commands are so long on their way; 0 lets them come with the next frame again.
  void HoldAnswers(double seconds);
  /// Wire name and parameters of what reached the server, without heartbeats; or only what holds this text. A game of
  /// Play sends its open batch first.
  std::vector<std::string> SentCommands(std::string_view part = {});

  /// Set before Play: live events begin and end by themselves, with their commands, offers and scenery.
  bool _eventsFollowTheClock = false;
  /// Set before Play: the player of server/new-player.json as it stands, before the tutorial.
  bool _isNewcomer = false;
  /// Set before Play: a player who can buy; see RichPlayer.
  bool _isRich = false;
  LogCapture _log;
  TempFolder _folder;

 private:
  void StartServer(std::string_view changes);

  std::unique_ptr<server::GameServer> _server;
  std::optional<Game> _game;
};
