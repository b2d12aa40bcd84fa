/*
 * Runs the whole game against a test server through refusals, broken lines, damaged content, full
 * disks, odd links and restarts, and checks what the player reads and what the server received.
 * Each test builds a Game on a client folder; a second Game on the same folder stands for a later
 * start of the program, so the first has to be gone before it. A function given to Spoil picks the
 * fault of each request and stays until another replaces it, which is why tests pass an empty one
 * before they expect a healthy server. Restart exchanges the application within one Game and
 * leaves the new one waiting for Start.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sys/resource.h>

#include <csignal>

#include "app/main/MainContext.h"
#include "app/presentation/ServerRequest.h"
#include "app/screens/PopupManager.h"
#include "app/startup/Terminal.h"
#include "backend/login/LoginContext.h"
#include "engine/files/Files.h"
#include "engine/preferences/Preferences.h"
#include "engine/window/WindowNotices.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/GameServer.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"

namespace {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class ColdStartTest : public GameTest {};

/// For as long as it lives, no file may grow larger.
class FullDisk {
 public:
  // The signal is already ignored when this body runs, because members are initialized first. A
  // write beyond the limit then fails with an error that the game can report, instead of ending
  // the process.
  explicit FullDisk(rlim_t mostBytes) {
    getrlimit(RLIMIT_FSIZE, &_before);
    // Only the soft limit shrinks. A process without privileges may not raise its hard limit
    // again, so lowering that too would make the change permanent.
    const rlimit small{.rlim_cur = mostBytes, .rlim_max = _before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
  }
  ~FullDisk() {
    // The limit goes back before the signal handler does. In the other order a write between the
    // two lines could still kill the process.
    setrlimit(RLIMIT_FSIZE, &_before);
    std::signal(SIGXFSZ, _oldHandler);
  }
  // A copy would restore limit and handler a second time, at the end of its own life.
  FullDisk(const FullDisk&) = delete;

 private:
  rlimit _before{};
  // Kept to be put back by the destructor, so that later tests find the handler that was there
  // before.
  void (*_oldHandler)(int) = std::signal(SIGXFSZ, SIG_IGN);
};

/// How often the player was told that not all of what they did was saved.
std::ptrdiff_t CountLosses(const Game& game) {
  // The tests compare this count with a bool: a loss must be told exactly once, and without a loss
  // the line must not appear at all.
  return std::ranges::count_if(game.Lines, [](const auto& line) { return line.starts_with("Not all"); });
}

/// The first train that a command sends on its way.
template <class MakeInput>
std::int32_t Dispatch(const Game& game, const MakeInput& makeInput) {
  // Offers the command to one train after another and watches the number of trips. With no train
  // travelling, a refused first train leaves the count at 0; an accepted second one makes it 1,
  // and its id is returned.
  const std::size_t travelling = game.Get<ITrainModel>()->GetTrainsOnTrip().size();
  for (const auto& train : game.Get<ITrainModel>()->GetTrains()) {
    game.Presentation().ProcessCommand(makeInput(train->Session->InstanceId));
    // No frame passes between command and count, so this relies on the model changing at once,
    // before the server has answered.
    if (game.Get<ITrainModel>()->GetTrainsOnTrip().size() > travelling) return train->Session->InstanceId;
  }
  // Stands for "no train could go", so callers have to check for it before they use the id.
  return 0;
}

// The amounts of ids 1 to 199 in that order, so that two readings can be compared as a whole.
std::vector<std::int32_t> ReadStock(const Game& game) {
  std::vector<std::int32_t> amounts;
  for (std::int32_t id = 1; id < 200; ++id) amounts.push_back(game.Get<IWarehouseModel>()->GetAmount(id));
  return amounts;
}

/// Until the new application is there; its start is still to come.
bool Restart(Game& game) {
  // The reference turns false once the old context is destroyed. Waiting for the new context alone
  // would not do, as the old one would be taken for it.
  const engine::Ref<MainContext> old = VornethBehavior<MainContext>::Context();
  dynamic_cast<GameApplication&>(*game.Presentation().Application()).Restart();
  return game.StepUntil([&] { return !old && VornethBehavior<MainContext>::Context(); });
}

TEST_F(ColdStartTest, PlaysTripsAndFindsThemAgainAfterARestart) {
  std::vector<std::string> played;
  std::vector<std::int32_t> stock;
  {
    // This game lives in a block of its own, because the second one opens the same client folder
    // and must find it released.
    Game game(Server(), _folder.Path() / "client");
    ASSERT_TRUE(game.Start()) << (game.Lines.empty() ? "" : game.Lines.back());
    EXPECT_EQ(game.Lines.back(), "The harbour is open. You are on level 1.");
    ASSERT_TRUE(game.StepUntil([&] { return !game.Get<IJobModel>()->GetActiveJobs().empty(); }));
    game.Wait(2);  // a job is locked in the second of its birth

    for (const auto& job : game.Get<IJobModel>()->GetActiveJobs()) {
      const std::int32_t place = job->JobLocationId();
      const std::int32_t train = Dispatch(
          game, [&](std::int32_t id) { return DispatchTrainsToJobInput{.TrainId = id, .JobLocationId = place}; });
      if (train == 0) continue;
      // Written in the form in which SentCommands reports a command, so that the list at the end
      // proves both content and order.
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
      // Only a train that has arrived can be unloaded, so time runs on until one is waiting.
      ASSERT_TRUE(game.StepUntil([&] { return game.Get<ITrainModel>()->GetTrainsWaitingForUnloadCount() == 1; }));
      game.Presentation().ProcessCommand(UnloadTrainInput{.TrainId = train});
      break;
    }
    ASSERT_EQ(played.size(), 3u) << "no train could go to any destination";
    // The unloading may still be queued here. It has to reach the server before the game ends, or
    // neither SentCommands nor the second start would know of it.
    SendLastCommands();
    stock = ReadStock(game);
  }
  EXPECT_EQ(SentCommands(), played);

  Game again(Server(), _folder.Path() / "client");
  ASSERT_TRUE(again.Start());
  // The second game gets its state at its start, so equal stocks mean that what the client worked
  // out by itself agrees with what was kept.
  EXPECT_EQ(ReadStock(again), stock);
  EXPECT_EQ(again.Get<ITrainModel>()->GetTrainsWaitingForUnloadCount(), 0);
  EXPECT_EQ(_log.Faults(), std::vector<std::string>());
}

TEST_F(ColdStartTest, RefusedStateStopsTheStartWithOneMessage) {
  Server().Spoil([](const server::Request& request) {
    server::AnswerFault fault;
    // Only the request for the initial data is refused. The others get the fault as it was made,
    // which changes nothing.
    if (request.Path.find("initial-data") != std::string::npos) fault.ErrorCode = BackendErrorCodes::GameMaintenance;
    return fault;
  });
  Game game(Server(), _folder.Path() / "client");
  EXPECT_FALSE(game.Start());
  EXPECT_EQ(game.Lines.back(), "The harbour is closed for maintenance. Please come back a little later. [Restart]");
  // The start has to stop at the refusal, before the part that processes commands is put in place.
  EXPECT_FALSE(VornethBehavior<MainContext>::Context()->IsNetworkProcessorInjected());

  game.Wait(0.3);
  game.Shot("start-failed");
  EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(HasSubstr("closed for maintenance")));
  // The server has to be well again before the tap, since the button of the dialog begins a new
  // start at once.
  Server().Spoil({});
  game.Tap("ServerErrorPopup/Action");
  EXPECT_TRUE(game.StepUntil([] { return GetStartStatus() == StartStatus::Loaded; }));
  EXPECT_FALSE(game.Shows("ServerErrorPopup"));
}

TEST_F(ColdStartTest, ASlowLineDoesNotEndTheStart) {
  const std::vector<server::AnswerFault> faults{
      {.IsBroken = true}, {.IsEmpty = true}, {.IsDropped = true}, {.ErrorCode = BackendErrorCodes::CommandInProgress}};
  for (const server::AnswerFault& fault : faults) {
    // The first attempt of each request.
    Server().Spoil([fault](const server::Request& request) {
      // Attempts are counted from 0 in this header. A request that fails as "0" is answered
      // properly as "1", so a single repetition has to be enough for each kind of fault.
      return request.GetHeader("VRNT-Retry-No") == "0" ? fault : server::AnswerFault();
    });
    Game game(Server(), _folder.Path() / "client");
    EXPECT_TRUE(game.Start());
    // Requests that follow the start fail on their first attempt too, and they must not bring up
    // the dialog either.
    game.Wait(20);
    EXPECT_FALSE(game.Shows("ServerErrorPopup"));
  }
  EXPECT_EQ(_log.Faults(), std::vector<std::string>());
}

TEST_F(ColdStartTest, TheReasonThatTheServerGaveIsWhatThePlayerReads) {
  for (const std::string refused : {"/definitions", "/start_game"}) {
    Server().Spoil([&](const server::Request& request) {
      // An ErrorCode of 0 is no fault, so in each round just one of the two requests is refused.
      return server::AnswerFault{.ErrorCode = request.Path == refused ? BackendErrorCodes::ClientVersionOutdated : 0};
    });
    Game game(Server(), _folder.Path() / "client");
    EXPECT_FALSE(game.Start());
    game.Wait(0.3);
    // The reason and the word on the button are separate texts of the popup, and both have to be
    // there.
    EXPECT_THAT(game.Texts("ServerErrorPopup"), testing::IsSupersetOf({HasSubstr("new version"), HasSubstr("Update")}));
    EXPECT_THAT(game.Lines, testing::Contains(HasSubstr("new version")));
    EXPECT_THAT(game.Lines, testing::Not(testing::Contains(HasSubstr("Something went wrong"))));
    // The function refers to the loop's own string, which is gone after this round, so it is taken
    // out first.
    Server().Spoil({});
  }
}

TEST_F(ColdStartTest, WithoutTheCloudTheGameGoesOn) {
  for (const std::int64_t code : {BackendErrorCodes::InvalidOrExpireLoginToken, BackendErrorCodes::GameMaintenance,
                                  BackendErrorCodes::PlayerAccountWasScheduledForDeletion, std::int64_t{777}}) {
    Server().Spoil([&](const server::Request& request) {
      // Only the sign-in to the cloud is refused. The login to the game itself works, so the start
      // has to succeed whatever the code is.
      return server::AnswerFault{.ErrorCode = request.Path == "/firebase_auth_token" ? code : 0};
    });
    Game game(Server(), _folder.Path() / "client");
    ASSERT_TRUE(game.Start()) << code;
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }, 100)) << code;
    game.Wait(0.5);
    // Nothing is lost without the cloud, so the player must not be told to restart; closing the
    // dialog has to be enough.
    EXPECT_THAT(game.Texts("ServerErrorPopup"), testing::Not(Contains(HasSubstr("restart")))) << code;
    game.Tap("ServerErrorPopup/Action");
    game.Wait(2);
    EXPECT_FALSE(game.Shows("ServerErrorPopup")) << code;
    EXPECT_EQ(GetStartStatus(), StartStatus::Loaded) << code;
    // The token stays even for the code that says a login token is invalid. The same code on the
    // login request does remove it, as ARefusedLoginForgetsTheTokenUnlessItWasAsSomebodyElse
    // shows.
    EXPECT_TRUE(engine::Engine::Get().GetPreferences().HasKey("RememberMeToken"));
  }
}

TEST_F(ColdStartTest, AConfigurationWithoutAnAddressKeepsTheUsualServer) {
  // There is no apiUrl in it, so the address given by the test has to stay in force while the
  // device id is still taken from the file.
  _folder.Write("client/config.xml", "<config><deviceId>tester</deviceId></config>");
  Game game(Server(), _folder.Path() / "client");
  EXPECT_TRUE(game.Start());
  EXPECT_EQ(VornethBehavior<MainContext>::Context()->Backend->DeviceId(), "tester");
}

TEST_F(ColdStartTest, ARefusedLoginForgetsTheTokenUnlessItWasAsSomebodyElse) {
  // A complete start that leaves a token behind. This game is a temporary and ends with the
  // statement, so the folder is free for the next.
  ASSERT_TRUE(Game(Server(), _folder.Path() / "client").Start());
  Server().Spoil([](const server::Request& request) {
    server::AnswerFault fault;
    if (request.Path.find("login") != std::string::npos) fault.ErrorCode = BackendErrorCodes::InvalidOrExpireLoginToken;
    return fault;
  });
  // The foreign login has to come first: the player's own refused login deletes the token, and
  // after that nothing would be left to show that the foreign one spares it.
  for (const bool isForeign : {true, false}) {
    if (isForeign) LoginContext::SetImpersonateLink("kelmoor://game/impersonate/nosuchtoken");
    Game game(Server(), _folder.Path() / "client");
    EXPECT_FALSE(game.Start());
    EXPECT_EQ(engine::Engine::Get().GetPreferences().HasKey("RememberMeToken"), isForeign);
  }
}

TEST_F(ColdStartTest, SaysWhichSettingIsWrong) {
  // The content folder is replaced as a whole here, so these files are copied to let the program
  // get as far as its settings.
  for (const char* file : {"scenes/AppScene.json", "resources/templates/ApplicationContext.json",
                           "resources/templates/debug/Console.json"}) {
    _folder.Write(std::string("content/") + file, engine::ReadTextFile(std::string("content/") + file));
  }
  // The file itself is well formed, but it names a configuration that this folder does not have.
  _folder.Write("content/resources/Configs/Environment.json",
                R"({"Type": "EnvironmentManagerDefinition", "CurrentEnv": "Configs/Nowhere"})");
  Game game(Server(), _folder.Path() / "client", _folder.Path() / "content");
  // No call of Start is needed: the failure comes while the game is being built.
  EXPECT_EQ(GetStartStatus(), StartStatus::Failed);
  // Exactly one line may appear, and it names the file that holds the wrong setting, not the
  // missing one.
  EXPECT_THAT(game.Lines, ElementsAre(AllOf(HasSubstr("cannot start"), HasSubstr("Configs/Environment.json"))));
}

TEST_F(ColdStartTest, SaysWhichPartOfItsContentIsDamaged) {
  const struct {
    const char* File;
    const char* Text;
    const char* Reason;
    bool HasDialog = true;
  } cases[]{
      {"scenes/StartScene.json", "{", "StartScene.json: ", false},
      {"scenes/GameScene.json", "{", "GameScene.json: "},
      {"scenes/UIScene.json", "[]", "UIScene.json: "},
      {"scenes/WorldScene.json", R"({"Objects": [{"Template": "templates/None"}]})", "\"templates/None\""},
      {"scenes/TutorialScene.json", "", "TutorialScene.json: "},
      {"resources/templates/ApplicationContext.json", "{", "ApplicationContext: ", false},
      {"resources/templates/ui/Label.json", "{", "templates/ui/Label: "},
      {"resources/DynamicPrefabs/UI/Popups/ScreenTransitionPopupBehaviour.json", "{", "TransitionPopupBehaviour: "},
      {"resources/Localization/EN/game.json", "{", "EN/game: ", false},
      {"resources/Station/PS_Geometry.json", "{", "PS_Geometry: "}};
  // Some cases are broken JSON, others are readable but of the wrong shape or name a template that
  // does not exist. Where HasDialog is false, the terminal line is the only place for the reason.
  for (const auto& test : cases) {
    SCOPED_TRACE(test.File);
    // Each case has a fresh folder, so that the damage of one never adds to that of the next.
    const TempFolder folder;
    folder.Write(std::string("content/") + test.File, test.Text);
    Game game(Server(), _folder.Path() / "client", ChangedContent(folder));
    game.Start();
    game.Wait(1);
    EXPECT_EQ(GetStartStatus(), StartStatus::Failed);
    EXPECT_THAT(game.Lines, Contains(HasSubstr(test.Reason)));
    ASSERT_EQ(game.Shows("ServerErrorPopup"), test.HasDialog);
    if (!test.HasDialog) continue;
    EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(HasSubstr(test.Reason)));
    // Restart only brings the new application. Its start is over when the status leaves Starting,
    // and the second after that gives the dialog time to appear.
    const auto startAgain = [&] {
      EXPECT_TRUE(Restart(game));
      EXPECT_TRUE(game.StepUntil([] { return GetStartStatus() != StartStatus::Starting; }));
      game.Wait(1);
      return GetStartStatus();
    };
    EXPECT_EQ(startAgain(), StartStatus::Failed) << "nothing was mended";
    EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(HasSubstr(test.Reason)));
    // Writes the sound text over the damaged one while the program runs. Loading must succeed now,
    // so a failed read may not be remembered across a restart.
    folder.Write(std::string("content/") + test.File, engine::ReadTextFile(std::string("content/") + test.File));
    EXPECT_EQ(startAgain(), StartStatus::Loaded);
  }
}

TEST_F(ColdStartTest, EndsWhenItCannotEvenShowItsDialog) {
  // The template of the error dialog itself is damaged, so the refusal below has nothing to be
  // shown with.
  _folder.Write("content/resources/DynamicPrefabs/UI/Popups/ServerErrorPopupBehaviour.json", "{");
  Server().Spoil([](const server::Request&) { return server::AnswerFault{.ErrorCode = 11}; });
  Game game(Server(), _folder.Path() / "client", ChangedContent(_folder));
  EXPECT_FALSE(game.Start());
  game.Step(3);
  EXPECT_THAT(game.Lines, Contains(HasSubstr("closed for maintenance")));
  // With no dialog there is no button to press either, so the program has to close by itself after
  // it has printed the reason.
  EXPECT_TRUE(engine::WindowNotices::Get().HasQuit);
}

TEST_F(ColdStartTest, SaysThatItsFolderCannotBeWritten) {
  // A folder cannot be made below a plain file, whatever rights the user has. Taking away
  // permissions would not stop an administrator.
  Game game(Server(), _folder.Write("a-file", "") / "client");
  EXPECT_FALSE(game.Start());
  EXPECT_THAT(game.Lines, ElementsAre(AllOf(HasSubstr("cannot start"), HasSubstr("a-file"))));
}

TEST_F(ColdStartTest, SaysThatTheDiskIsFull) {
  // No file may grow as large as the game data. This server has no events, and so writes no copy of it.
  server::GameServer server({.DefinitionsFile = GAME_DATA_FILE});
  // Held in an optional so that the limit can end before the test does.
  std::optional<FullDisk> disk(100'000);
  Game game(server, _folder.Path() / "client");
  EXPECT_FALSE(game.Start());
  // The limit counts for every file of the process, including those the test writes, so it is
  // lifted before the picture is taken.
  disk.reset();
  const auto saysWhy = AllOf(HasSubstr("cannot keep its files"), HasSubstr("data.sqlite"));
  EXPECT_THAT(game.Lines, Contains(saysWhy));
  game.Wait(0.3);
  game.Shot("disk-full");
  EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(saysWhy));
}

TEST_F(ColdStartTest, ItsFolderIsNobodyElses) {
  ASSERT_TRUE(Game(Server(), _folder.Path() / "client").Start());
  // Compared for equality: the owner has all rights, and group and others have none.
  EXPECT_EQ(std::filesystem::status(_folder.Path() / "client").permissions(), std::filesystem::perms::owner_all);
}

TEST_F(ColdStartTest, GameDataThatIsNotTheAnnouncedOneLeavesTheOldFileAlone) {
  const std::string data = engine::ReadTextFile(GAME_DATA_FILE);
  // This server reads a copy, so that the file can be changed under it while it runs.
  server::GameServer server({.DefinitionsFile = _folder.Write("server.sqlite", data)});
  // Stands for the game data of an earlier start. It is no database, but the test only needs to
  // recognize its text.
  const std::filesystem::path stored = _folder.Write("client/data.sqlite", "of an earlier version");
  Game game(server, _folder.Path() / "client");
  // Between the announcement and the download. It is still a database that could be opened.
  Terminal::SetListener([&](const std::string& line) {
    // The line is printed after the server has announced its data and before it sends them, so
    // what arrives no longer matches the announcement.
    if (line.starts_with("Fetching")) _folder.Write("server.sqlite", data + "more");
  });
  EXPECT_FALSE(game.Start());
  EXPECT_THAT(_log.Faults(), Contains(HasSubstr("Can't download definitions!")));
  EXPECT_TRUE(engine::ReadTextFile(stored) == "of an earlier version");
  // The refused download must not stay beside the old file either.
  EXPECT_FALSE(std::filesystem::exists(stored.string() + ".new"));
}

TEST_F(ColdStartTest, AFailureBeforeTheLoginIsShownToThePlayer) {
  // Answers every request with a list in which the name "login" occurs twice, which the client has
  // to reject before it can log in.
  const server::HttpServer confused([](const server::Request&) {
    return server::Answer{.Body = R"({"Success": true, "Time": "2030-01-01T00:00:00Z", "Data": {"Endpoints": [
                                      {"Name": "login", "Url": "a"}, {"Name": "login", "Url": "b"}]}})"};
  });
  // An address in the configuration goes before the one that the test hands over, so the game
  // talks to the confused server.
  _folder.Write("client/config.xml", "<config><apiUrl>" + confused.Address() + "</apiUrl></config>");
  Game game(Server(), _folder.Path() / "client");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }, 100));
  EXPECT_EQ(GetStartStatus(), StartStatus::Failed);
  EXPECT_THAT(_log.Faults(), Contains(HasSubstr("\"login\" twice")));
}

TEST_F(ColdStartTest, ARefusalWaitsForAScreenToBeShownOn) {
  Game game(Server(), _folder.Path() / "client");
  ASSERT_FALSE(game.Presentation().PopupManager->HasActiveBehaviour());
  ResponseData refusal;
  refusal.Error.Code = BackendErrorCodes::GameMaintenance;
  // Handed over directly while there is no screen yet. The refusal has to be kept until a popup
  // can be shown, not dropped.
  VornethBehavior<MainContext>::Context()->GetErrors().HandleResponseData(refusal);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }, 100));
  EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(HasSubstr("closed for maintenance")));
}

TEST_F(ColdStartTest, OnlyLinksOfTheGameItselfChooseThePlayer) {
  Game game(Server(), _folder.Path() / "client");
  engine::Engine& running = engine::Engine::Get();
  // The loaded settings are changed in memory, and the restarts below have to see the change.
  const auto settings = running.GetResources().Load<EnvironmentManagerDefinition>("Configs/Environment");
  settings->LinkHosts = {"play.kelmoor.example"};
  // The link is only logged at this level. Without it the last check would find no "absoluteURL"
  // line to examine.
  settings->CurrentEnv->Logging = LogLevel::Debug;
  // The own host must be the whole host. In one case it is merely the beginning of a longer name;
  // in another it stands before an @, where it counts as user information, and the address leads
  // to other.example.
  const std::pair<std::string, bool> cases[] = {
      {"kelmoor://game", true},
      {"com.vorneth.kelmoor://game", true},
      {"https://play.kelmoor.example", true},
      {"http://play.kelmoor.example", false},
      {"https://play.kelmoor.example.other.example", false},
      {"https://play.kelmoor.example@other.example", false},
      {"kelmoors://game", false},
  };
  for (const auto& [start, isOwn] : cases) {
    // As if the program had been opened by it: every start reads the link again.
    const_cast<std::string&>(running.Options().LaunchUrl) =
        start + "/impersonate/sesame-" + std::to_string(start.size());
    ASSERT_TRUE(Restart(game));
    // Checked before any start, as the choice is made when the new context is set up and needs no
    // login.
    EXPECT_EQ(VornethBehavior<MainContext>::Context()->Backend->IsForeignSession, isOwn) << start;
  }
  // The address may be logged, but its token gives access to a player and must not be.
  EXPECT_THAT(_log.Messages(), AllOf(Contains(HasSubstr("absoluteURL")), testing::Not(Contains(HasSubstr("sesame")))));
}

TEST_F(ColdStartTest, ALinkThatWasRefusedIsNotReadAgain) {
  Game game(Server(), _folder.Path() / "client");
  // The link stays in the options through both restarts, so the second start succeeds only if the
  // game remembers that it was refused.
  const_cast<std::string&>(engine::Engine::Get().Options().LaunchUrl) = "kelmoor://game/impersonate/nosuchtoken";
  ASSERT_TRUE(Restart(game));
  EXPECT_FALSE(game.Start());
  ASSERT_TRUE(Restart(game));
  EXPECT_TRUE(game.Start());
  EXPECT_FALSE(VornethBehavior<MainContext>::Context()->Backend->IsForeignSession);
}

TEST_F(ColdStartTest, RestartsInTheSameProcess) {
  Game game(Server(), _folder.Path() / "client");
  ASSERT_TRUE(game.Start());
  ASSERT_TRUE(Restart(game));
  ASSERT_TRUE(game.Start());
  EXPECT_TRUE(game.Get<ITrainModel>());
}

TEST_F(ColdStartTest, ARestartLosesNothingThatThePlayerDid) {
  Game game(Server(), _folder.Path() / "client");
  ASSERT_TRUE(game.Start());
  const auto send = [&](std::int32_t id) { return DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = 1}; };
  ASSERT_NE(Dispatch(game, send), 0);
  ASSERT_TRUE(Restart(game));
  // The new application has not started yet, so the old one must have sent the command before it
  // went.
  EXPECT_THAT(SentCommands(), ElementsAre(HasSubstr("Train:DispatchToDestination")));

  ASSERT_TRUE(game.Start());
  EXPECT_EQ(game.Get<ITrainModel>()->GetTrainsOnTrip().size(), 1u);
  ASSERT_TRUE(Restart(game)) << "only a heartbeat waits, and nobody misses it";
  ASSERT_TRUE(game.Start());
  // True means that nothing the player did was lost.
  EXPECT_TRUE(SendLastCommands());
}

TEST_F(ColdStartTest, ARestartSavesWhatWasDoneSinceTheLineBrokeOnceTheServerIsBack) {
  const server::AnswerFault refused{.Status = 503, .ErrorCode = 100};
  const server::AnswerFault held{.DelaySeconds = 6000};
  // The server refuses and recovers, holds its answer back while it is otherwise well, or refuses
  // and stays away.
  for (const auto& [fault, isBack] : {std::pair(refused, true), std::pair(held, true), std::pair(refused, false)}) {
    SCOPED_TRACE(testing::Message() << fault.Status << " " << isBack);
    // The server outlives the rounds, so each one counts from what was there before it.
    const std::size_t before = SentCommands().size();
    Game game(Server(), _folder.Path() / "client");
    ASSERT_TRUE(game.Start());
    game.Wait(10);
    if (fault.DelaySeconds > 0) {
      HoldAnswers(fault.DelaySeconds);
    } else {
      Server().Spoil([fault](const server::Request&) { return fault; });
    }
    ASSERT_NE(
        Dispatch(game,
                 [](std::int32_t id) { return DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = 1}; }),
        0);
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }));
    // In these cases the server recovers before the tap, so the restart finds it ready to take
    // what was waiting.
    if (isBack) Server().Spoil({});
    const engine::Ref<MainContext> old = VornethBehavior<MainContext>::Context();
    game.Tap("ServerErrorPopup/Action");
    if (!isBack) {
      game.Wait(2);
      game.Shot("saving");
      // While the server stays away, the old application lives on behind this text and keeps
      // trying.
      EXPECT_THAT(game.Texts("ScreenTransitionPopup"), Contains("Saving what you did…"));
    }
    // No frame waits for answers while the server holds one back, though the game has given that one up.
    const auto isOver = [&] {
      // Gives the threads that carry the requests some real time, as the frames themselves do not
      // pause for them here.
      WaitForOtherThreads(20);
      return !old;
    };
    ASSERT_TRUE(game.StepUntil(isOver, 60)) << "nobody waits for long";
    EXPECT_EQ(CountLosses(game), !isBack);
    Server().Spoil({});
    game.Skip(held.DelaySeconds);  // no frame waits for answers while the server holds one back
    ASSERT_TRUE(game.Start());
    // A round whose server came back adds one command, the others none. Starting from 0, the three
    // rounds end at 1, 2 and 2.
    EXPECT_EQ(SentCommands().size(), before + isBack) << "what was lost does not come later";
    EXPECT_TRUE(SendLastCommands()) << "the player has heard of it already";
  }
}

TEST_F(ColdStartTest, AfterARestartNoLateAnswerChangesTheOldGame) {
  Game game(Server(), _folder.Path() / "client");
  ASSERT_TRUE(game.Start());
  game.Wait(10);
  const auto name = [&] { return game.Get<IPlayerModel>()->GetPlayer().SessionData->PlayerName; };
  const std::string before = name();
  Server().Spoil([](const server::Request& request) {
    // Commands are answered after one second and everything else after three, so that answers are
    // still on their way when the restart is asked for.
    return server::AnswerFault{.DelaySeconds = request.Path == "/command_processing" ? 1.0 : 3.0};
  });
  ServerRequest::Send(game.Presentation(), PlayerChangeNameInput{"Late gull"}, [&](const CommandResponseData& answer) {
    // This would rename the player of the old game if its answer were still delivered there.
    ServerRequest::Apply(game.Presentation(), answer);
  }).Forget();
  const auto send = [](std::int32_t id) { return DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = 1}; };
  ASSERT_NE(Dispatch(game, send), 0);

  const engine::Ref<MainContext> old = VornethBehavior<MainContext>::Context();
  // The helper Restart is not used, because the wait below must also end when the name changes.
  dynamic_cast<GameApplication&>(*game.Presentation().Application()).Restart();
  // Ends at whichever comes first. Once the old context is gone the name is not read any more, and
  // the next line tells the two outcomes apart.
  ASSERT_TRUE(game.StepUntil([&] { return !old || name() != before; }));
  EXPECT_FALSE(old) << name();
  ASSERT_TRUE(game.Start());
  EXPECT_EQ(name(), "Late gull") << "the server has it";
  EXPECT_EQ(game.Get<ITrainModel>()->GetTrainsOnTrip().size(), 1u);
  EXPECT_EQ(_log.Faults(), std::vector<std::string>());
}

TEST_F(ColdStartTest, ALeavingPlayerHearsOnlyOfLossesOfTheirOwn) {
  for (const bool acts : {false, true}) {
    Game game(Server(), _folder.Path() / "client");
    ASSERT_TRUE(game.Start());
    game.Wait(10);
    // Only the next request is refused, yet that is enough to end the sending of commands for
    // good.
    Server().SpoilNext({.ErrorCode = BackendErrorCodes::InvalidOrExpireAccessToken});
    const BackendFacade& backend = *VornethBehavior<MainContext>::Context()->Backend;
    if (acts) {
      ASSERT_NE(
          Dispatch(game,
                   [](std::int32_t id) { return DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = 1}; }),
          0);
    }
    ASSERT_TRUE(game.StepUntil([&] { return !backend.IsCommandSenderActive(); }));
    // Without a trip just a heartbeat is given up, which is no loss to the player. With one, the
    // trip is lost and has to be reported.
    EXPECT_EQ(SendLastCommands(), !acts);
  }
}

TEST_F(ColdStartTest, WhoClosesTheWindowHearsOnceOfALossAndNeverOfNone) {
  const server::AnswerFault none;
  const server::AnswerFault dead{.IsDropped = true};
  const server::AnswerFault refused{.ErrorCode = BackendErrorCodes::InvalidOrExpireAccessToken};
  enum Restart { Never, Before, Meanwhile };
  const struct {
    const char* What;
    bool Acts;
    server::AnswerFault Fault;
    Restart Restarts;
  } cases[]{{"saved while it restarts", true, none, Before},
            {"lost while it restarts", true, dead, Before},
            {"refused before it restarts", true, refused, Before},
            {"restarts with a heartbeat on its way", false, none, Before},
            {"an answer asks for a restart while a heartbeat waits", false, dead, Meanwhile},
            {"only a heartbeat waits", false, dead, Never}};
  for (const auto& [what, acts, fault, restarts] : cases) {
    SCOPED_TRACE(what);
    Game game(Server(), _folder.Path() / "client");
    ASSERT_TRUE(game.Start());
    game.Wait(10);
    Server().Spoil([fault = fault](const server::Request&) { return fault; });
    BackendFacade& backend = *VornethBehavior<MainContext>::Context()->Backend;
    // Puts something on its way in every case, even where the player does nothing.
    backend.ForceHeartbeat();
    if (acts) {
      const auto send = [](std::int32_t id) {
        return DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = 1};
      };
      ASSERT_NE(Dispatch(game, send), 0);
    }
    // Waits for opposite things: a fault with an error code must have stopped the sender, while
    // without one, as with a dropped line, the sender must be at work.
    ASSERT_TRUE(game.StepUntil([&] { return backend.IsCommandSenderActive() == (fault.ErrorCode == 0); }));
    const auto restart = [&] { GameApplication::Of(game.Presentation()).Restart(); };
    if (restarts == Before) restart();
    // Left to the scheduler, so that the restart comes while SendLastCommands is already letting
    // time pass.
    if (restarts == Meanwhile) game.Presentation().Scheduler()->ScheduleOnce(restart, 0.0);
    // A dropped line loses a trip but not a lone heartbeat, so the same fault counts as a loss
    // only in the cases where the player acts.
    const bool isLost = acts && (fault.IsDropped || fault.ErrorCode != 0);
    EXPECT_EQ(SendLastCommands(), !isLost);
    EXPECT_EQ(CountLosses(game), isLost);
    Server().Spoil({});
  }
}

TEST_F(ColdStartTest, WhatAFullDiskKeptFromBeingSavedIsSavedOnceItHasRoom) {
  int count = 0;
  for (const auto& [hasRoom, restarts] : {std::pair(true, true), {true, false}, {false, true}}) {
    SCOPED_TRACE(testing::Message() << "room " << hasRoom << " restart " << restarts);
    // Each round has its own client folder, so that the trips counted at the end all come from
    // that round.
    const std::filesystem::path folder = _folder.Path() / fmt::format("client-{}", ++count);
    {
      Game game(Server(), folder);
      ASSERT_TRUE(game.Start());
      game.Wait(10);
      const auto send = [](std::int32_t id) {
        return DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = 1};
      };
      std::optional<FullDisk> disk(1000);
      ASSERT_NE(Dispatch(game, send), 0);
      ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }));
      EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(HasSubstr("cannot keep its files")));
      // This second trip is made while the disk is full and the dialog is open; it is the one
      // whose fate depends on the room.
      ASSERT_NE(Dispatch(game, send), 0) << "as what goes on behind the dialog";
      game.Wait(3);
      // Where there is no room, the limit stays until the end of the block.
      if (hasRoom) disk.reset();
      const engine::Ref<MainContext> old = VornethBehavior<MainContext>::Context();
      if (restarts) {
        game.Tap("ServerErrorPopup/Action");
        ASSERT_TRUE(game.StepUntil([&] { return !old; }, 60));
      } else {
        EXPECT_TRUE(SendLastCommands());
      }
      EXPECT_EQ(CountLosses(game), !hasRoom);
    }
    // By now the limit has ended in every case, as it left with the block above, so this start can
    // write its files.
    Game again(Server(), folder);
    ASSERT_TRUE(again.Start());
    // One trip is there in each case. The second joins it only if the disk had room before the
    // player left: 2 with room, 1 without.
    EXPECT_EQ(again.Get<ITrainModel>()->GetTrainsOnTrip().size(), 1u + hasRoom);
  }
}

TEST_F(ColdStartTest, RestartsWhileItsScenesAreLoading) {
  Game game(Server(), _folder.Path() / "client");
  // Stops in the middle of the start, when the line about opening is the last one printed.
  ASSERT_TRUE(game.StepUntil([&] { return !game.Lines.empty() && game.Lines.back().starts_with("Opening"); }));
  ASSERT_TRUE(Restart(game));
  ASSERT_TRUE(game.Start());
  game.Wait(1);
  // Scenes that the first start had begun to load must not turn up beside those of the second.
  EXPECT_EQ(game.FindAll("Hud").size(), 1u);
  EXPECT_EQ(std::ranges::count(game.Lines, "The harbour is open. You are on level 1."), 1);
  EXPECT_EQ(_log.Faults(), std::vector<std::string>());
}

}  // namespace
