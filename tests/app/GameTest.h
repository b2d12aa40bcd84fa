/*
 * Runs the game inside a test, one simulated step at a time. Game gives the engine a clock of its
 * own, points the application at a local server and loads the first scene. StepUntil moves both
 * clocks together and leaves the other threads real time to work. GameTest provides the server
 * with a well-stocked player and reads back the commands that arrived.
 */
#pragma once
#include <gtest/gtest.h>

#include <boost/json.hpp>
#include <thread>

#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "app/startup/RegisterApp.h"
#include "app/startup/Terminal.h"
#include "engine/RegisterEngine.h"
#include "engine/scene/Scenes.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

/// The whole game without a window, against a server on this machine. Its clock and the server's run faster than ours.
class Game {
 public:
  Game(server::GameServer& server, const std::filesystem::path& dataFolder,
       const std::filesystem::path& contentFolder = "content")
      : _server(server),
        _engine({.ContentFolder = contentFolder, .DataFolder = dataFolder, .RealClock = [this] { return _clock; }}) {
    // Set before the rest, so that lines written while registering and loading are kept too.
    Terminal::SetListener([this](const std::string& line) { Lines.push_back(line); });
    engine::RegisterEngine();
    RegisterApp();
    AppConfig::SetApiUrl(server.ApiUrl());
    _engine.GetScenes().Load("AppScene");
  }
  // The listener holds a pointer to this object and must not outlive it.
  ~Game() { Terminal::SetListener({}); }

  bool StepUntil(const std::function<bool()>& condition) {
    // At most 20,000 steps of 0.1 s, which is 2000 s of game time and at least 6 s of real sleep.
    // A condition that already holds costs no step.
    for (int i = 0; i < 20'000 && !condition(); ++i) {
      _clock += 0.1;
      _server.ShiftClock(0.1);
      _engine.Step(0.1);
      std::this_thread::sleep_for(std::chrono::microseconds(300));  // for the other threads
    }
    // Asked once more after the loop, so the condition must bear being repeated.
    return condition();
  }
  bool Start() {
    return StepUntil([] { return GetStartStatus() != StartStatus::Starting; }) &&
           GetStartStatus() == StartStatus::Loaded;
  }
  PresentationContext& Presentation() const { return *VornethBehavior<PresentationContext>::Context(); }
  template <class T>
  engine::Ref<T> Get() const {
    return Presentation().GetModel<T>();
  }

  std::vector<std::string> Lines;

 private:
  server::GameServer& _server;
  // Must stay above _engine: members are initialised in this order, and the engine's RealClock
  // reads it.
  double _clock = 0;
  engine::Engine _engine;
};

/// A server for the game, with a new player.
class GameTest : public testing::Test {
 protected:
  std::vector<std::string> SentCommands() const {
    std::vector<std::string> commands;
    for (const CommandCollection& batch : _server.Batches()) {
      for (const CommandData& command : batch.Commands) {
        if (command.Command != "Game:Heartbeat") {
          commands.push_back(command.Command + " " + reflect::WriteJson(command.Parameters));
        }
      }
    }
    return commands;
  }

  /// The state of a new player, with some of every cargo: any job can be served.
  std::filesystem::path WriteNewPlayer() const {
    boost::json::value player = reflect::ParseJson(engine::ReadTextFile("server/new-player.json"));
    boost::json::array stock;
    for (const auto& article : Definitions::Open("1", GAME_DATA_FILE)->Get<ArticleDefinition>()) {
      // Special articles and those of an event are left out; each of the others gets 5.
      if (article->Type == ArticleType::Special || article->EventId != 0) continue;
      stock.push_back({{"Id", article->Id}, {"Amount", 5}});
    }
    player.at("warehouse").at("Articles") = stock;
    return _folder.Write("new-player.json", reflect::ToText(player));
  }

  LogCapture _log;
  // Must stay above _server, whose initialiser writes the player's file into this folder. The
  // server is also destroyed before the folder.
  TempFolder _folder;
  server::GameServer _server{{.StateFile = _folder.Path() / "players.json",
                              .NewPlayerFile = WriteNewPlayer(),
                              .DefinitionsFile = GAME_DATA_FILE}};
};
