#pragma once
#include <gtest/gtest.h>

#include "backend/commands/CommandsExecutor.h"
#include "backend/commands/CommandsProcessor.h"
#include "backend/facade/BackendFacade.h"
#include "engine/frame/Engine.h"
#include "model/core/GameModelContext.h"
#include "server/GameServer.h"

/// The models and the server link as the game joins them, without screens: logged in, the player's state loaded.
///
///   engine::Engine engine;
///   server::GameServer server({.NewPlayerFile = "server/new-player.json", .DefinitionsFile = GAME_DATA_FILE});
///   GameClient client(server);
///   client.Process(SellArticleInput{.ArticleId = 100, .Amount = 4});
///   client.AwaitAnswers();
class GameClient : public IGameServices, public ResponseDataHandler {
 public:
  explicit GameClient(const server::GameServer& server, const std::string& deviceId = "test-device-0001");

  /// Runs a player command; whether the models accepted it.
  template <class Input>
  bool Process(const Input& input) {
    return Models.CommandProcessor().Process(input) != nullptr;
  }
  /// Frames until the server has answered every command, or has refused one.
  void AwaitAnswers() {
    StepUntil([this] { return !Backend.HasPendingCommands(); });
  }
  template <class T>
  T Await(engine::Task<T> task) {
    StepUntil([&] { return task.IsDone(); });
    return task.Get();
  }

  DateTime ServerTime() const override { return Backend.GetTime(); }
  std::string DeviceId() const override { return Backend.DeviceId(); }
  void HandleResponseData(const ResponseData& response) override;

  std::vector<std::string> Refusals;
  EventAggregator Events;
  GameModelContext Models;
  BackendFacade Backend;

 private:
  void StepUntil(const std::function<bool()>& condition);

  std::unique_ptr<CommandsExecutor> _executor;
  CommandsProcessor _processor{Backend};
};
