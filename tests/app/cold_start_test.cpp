#include <fmt/format.h>
#include <gtest/gtest.h>

#include <boost/json.hpp>
#include <thread>

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "app/startup/RegisterApp.h"
#include "app/startup/Terminal.h"
#include "engine/RegisterEngine.h"
#include "engine/scene/Scenes.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

/// The whole game without a window, against a server on this machine. Its clock and the server's run faster than ours.
class Game {
 public:
  Game(server::GameServer& server, const std::filesystem::path& dataFolder)
      : _server(server), _engine({.DataFolder = dataFolder, .RealClock = [this] { return _clock; }}) {
    Terminal::SetListener([this](const std::string& line) { Lines.push_back(line); });
    engine::RegisterEngine();
    RegisterApp();
    AppConfig::SetApiUrl(server.ApiUrl());
    _engine.GetScenes().Load("AppScene");
  }
  ~Game() { Terminal::SetListener({}); }

  bool StepUntil(const std::function<bool()>& condition) {
    for (int i = 0; i < 20'000 && !condition(); ++i) {
      _clock += 0.1;
      _server.ShiftClock(0.1);
      _engine.Step(0.1);
      std::this_thread::sleep_for(std::chrono::microseconds(300));  // for the other threads
    }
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
  double _clock = 0;
  engine::Engine _engine;
};

class ColdStartTest : public testing::Test {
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
      if (article->Type == ArticleType::Special || article->EventId != 0) continue;
      stock.push_back({{"Id", article->Id}, {"Amount", 5}});
    }
    player.at("warehouse").at("Articles") = stock;
    return _folder.Write("new-player.json", reflect::ToText(player));
  }

  LogCapture _log;
  TempFolder _folder;
  server::GameServer _server{{.StateFile = _folder.Path() / "players.json",
                              .NewPlayerFile = WriteNewPlayer(),
                              .DefinitionsFile = GAME_DATA_FILE}};
};

/// The first train that a command sends on its way.
template <class MakeInput>
std::int32_t Dispatch(const Game& game, const MakeInput& makeInput) {
  const std::size_t travelling = game.Get<ITrainModel>()->GetTrainsOnTrip().size();
  for (const auto& train : game.Get<ITrainModel>()->GetTrains()) {
    game.Presentation().ProcessCommand(makeInput(train->Session->InstanceId));
    if (game.Get<ITrainModel>()->GetTrainsOnTrip().size() > travelling) return train->Session->InstanceId;
  }
  return 0;
}

std::vector<std::int32_t> ReadStock(const Game& game) {
  std::vector<std::int32_t> amounts;
  for (std::int32_t id = 1; id < 200; ++id) amounts.push_back(game.Get<IWarehouseModel>()->GetAmount(id));
  return amounts;
}

TEST_F(ColdStartTest, PlaysTripsAndFindsThemAgainAfterARestart) {
  std::vector<std::string> played;
  std::vector<std::int32_t> stock;
  {
    Game game(_server, _folder.Path() / "client");
    ASSERT_TRUE(game.Start()) << (game.Lines.empty() ? "" : game.Lines.back());
    EXPECT_EQ(game.Lines.back(), "The harbour is open. You are on level 1.");
    ASSERT_TRUE(game.StepUntil([&] { return !game.Get<IJobModel>()->GetActiveJobs().empty(); }));

    for (const auto& job : game.Get<IJobModel>()->GetActiveJobs()) {
      const std::int32_t place = job->JobLocationId();
      const std::int32_t train = Dispatch(
          game, [&](std::int32_t id) { return DispatchTrainsToJobInput{.TrainId = id, .JobLocationId = place}; });
      if (train == 0) continue;
      played.push_back(fmt::format(R"(Train:DispatchToJob {{"TrainId":{},"JobLocationId":{}}})", train, place));
      break;
    }
    ASSERT_EQ(played.size(), 1u) << "no train could go to any job";
    for (const auto& destination : game.Presentation().Definitions().Get<DestinationDefinition>()) {
      const std::int32_t place = destination->Id;
      const std::int32_t train = Dispatch(game, [&](std::int32_t id) {
        return DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = place};
      });
      if (train == 0) continue;
      played.push_back(fmt::format(R"(Train:DispatchToDestination {{"TrainId":{},"DestinationId":{}}})", train, place));
      played.push_back(fmt::format(R"(Train:Unload {{"TrainId":{}}})", train));
      ASSERT_TRUE(game.StepUntil([&] { return game.Get<ITrainModel>()->GetTrainsWaitingForUnloadCount() == 1; }));
      game.Presentation().ProcessCommand(UnloadTrainInput{.TrainId = train});
      break;
    }
    ASSERT_EQ(played.size(), 3u) << "no train could go to any destination";
    SendLastCommands();
    stock = ReadStock(game);
  }
  EXPECT_EQ(SentCommands(), played);

  Game again(_server, _folder.Path() / "client");
  ASSERT_TRUE(again.Start());
  EXPECT_EQ(ReadStock(again), stock);
  EXPECT_EQ(again.Get<ITrainModel>()->GetTrainsWaitingForUnloadCount(), 0);
  EXPECT_EQ(_log.Faults(), std::vector<std::string>());
}

TEST_F(ColdStartTest, RefusedStateStopsTheStartWithOneMessage) {
  _server.Spoil([](const server::Request& request) {
    server::AnswerFault fault;
    if (request.Path.find("initial-data") != std::string::npos) fault.ErrorCode = BackendErrorCodes::GameMaintenance;
    return fault;
  });
  Game game(_server, _folder.Path() / "client");
  EXPECT_FALSE(game.Start());
  EXPECT_EQ(game.Lines.back(), "The harbour is closed for maintenance. Please come back a little later. [Restart]");
  EXPECT_FALSE(VornethBehavior<MainContext>::Context()->IsNetworkProcessorInjected());
}

TEST_F(ColdStartTest, RestartsInTheSameProcess) {
  Game game(_server, _folder.Path() / "client");
  ASSERT_TRUE(game.Start());
  const engine::Ref<MainContext> old = VornethBehavior<MainContext>::Context();
  dynamic_cast<GameApplication&>(*game.Presentation().Application()).Restart();
  ASSERT_TRUE(game.StepUntil([&] { return !old; }));
  ASSERT_TRUE(game.Start());
  EXPECT_TRUE(game.Get<ITrainModel>());
}

}  // namespace
