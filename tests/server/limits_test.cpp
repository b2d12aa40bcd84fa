/*
 * Runs a real game server over a file in a temporary folder and checks what it refuses, what it
 * saves and what it reports. Tests talk to it through GameClient, which gathers the server's
 * objections in Refusals, or through raw HTTP text with Exchange. Commands are answered
 * asynchronously, so AwaitAnswers has to come before a look at Refusals or at the file. Other
 * tests end the server, change the stored JSON and start anew, or hand a path to StateFile
 * directly; content that cannot be read must be reported and stay as it was.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sys/resource.h>
#include <sys/stat.h>

#include <boost/json.hpp>
#include <csignal>
#include <set>

#include "model/events/MilestoneModel.h"
#include "model/player/GameModel.h"
#include "model/player/RateBoxModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/rewards/OfferWallRewards.h"
#include "model/ships/TicketCommands.h"
#include "model/shop/ShopCommands.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "reflect/Json.h"
#include "server/StateFile.h"
#include "server/support/Exchange.h"
#include "server/support/GameClient.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

// What comes from outside: programs that pretend to be the game, and a machine whose clock is wrong.
namespace {

namespace json = boost::json;
using testing::AllOf;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

// The right time in the test of the clock; the wrong clocks there run some hours ahead of it.
const DateTime Noon(2030, 1, 1, 12);

class ServerLimits : public testing::Test {
 protected:
  // Repeated calls name the same state file, which is how a second server in a test finds the
  // players of the first. The relative paths need the tests to run from the folder that holds
  // server/ and tests/.
  server::GameServerOptions Options() const {
    return {.StateFile = _folder.Path() / "players.json",
            .NewPlayerFile = "server/new-player.json",
            .DefinitionsFile = GAME_DATA_FILE};
  }

  const LogCapture _log;
  const TempFolder _folder;
  // Declared after _folder, because members are initialised in the order of their declaration and
  // this one takes its path from it.
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
};

TEST_F(ServerLimits, WhatTheGameNeverAsksForIsRefused) {
  constexpr std::int32_t Largest = std::numeric_limits<std::int32_t>::max();
  server::GameServerOptions options = Options();
  json::value newPlayer = reflect::ParseJson(engine::ReadTextFile(options.NewPlayerFile));
  // The case of the locked slot needs a player who has a daily offer at all, or its refusal would
  // say nothing about the lock.
  newPlayer.at_pointer("/player/PlayerLevel") = 2;  // the first with a daily offer
  options.NewPlayerFile = _folder.Write("new-player.json", reflect::ToText(newPlayer));
  const server::GameServer server(options);
  const struct {
    const char* Name;
    std::function<void(GameClient& client)> Ask;
  } cases[]{
      {"free crates", [&](GameClient& client) { client.Process(BuyContainerInput{.OfferId = 1, .Amount = Largest}); }},
      {"two free crates", [](GameClient& client) { client.Process(BuyContainerInput{.OfferId = 1, .Amount = 2}); }},
      {"gems",
       [&](GameClient& client) {
         client.Process(ClaimOfferWallRewardInput{"offer", 2, Largest});
       }},
      {"debts",
       [](GameClient& client) {
         client.Process(ClaimOfferWallRewardInput{"offer", 2, -1});
       }},
      {"tickets",
       [](GameClient& client) {
         client.Process(UseTicketData{"harbour", -1'000'000});
       }},
      {"tomorrow's reward",
       [](GameClient& client) {
         // Both claims go out, but only one refusal is expected: the first takes what is due
         // today, the second reaches for the next day.
         for (int day = 0; day < 2; ++day) client.Process(ClaimMonthlyRewardInput{});
       }},
      {"a step that is not reached",
       [](GameClient& client) { client.Process(CollectMilestoneCommandInput{.MilestoneId = 1}); }},
      {"a locked daily slot", [](GameClient& client) { client.Process(BuyDailyOfferInput{.Slot = 2, .Amount = 1}); }},
      {"thanks for no rating", [](GameClient& client) { client.Process(RateBoxAcceptInput{}); }},
      {"another time",
       [](GameClient& client) {
         // Built by hand so that its time can be a day ahead of the server's. It does not pass
         // through Process, so the answer is given to HandleResponseData below for the refusal to
         // be counted.
         const CommandData heartbeat{.Command = "Game:Heartbeat", .Time = client.ServerTime().AddDays(1)};
         const auto sending = client.Backend.RequestSender().SendDataAsync<CommandResponseData>(
             client.Backend.GetUrl(VornethEndpoints::CommandProcessing), heartbeat, 1, false);
         client.HandleResponseData(client.Await(sending));
       }},
  };
  for (const auto& item : cases) {
    // The default device is used for each case, so they all play the same player. A refused
    // command must therefore leave nothing behind that would change the next case.
    GameClient client(server);
    item.Ask(client);
    client.AwaitAnswers();
    EXPECT_THAT(client.Refusals, SizeIs(1)) << item.Name;
  }
  // The same player once more: one free crate can still be bought, so the refused attempts for two
  // and for the largest amount did not use it up.
  GameClient client(server);
  EXPECT_TRUE(client.Process(BuyContainerInput{.OfferId = 1, .Amount = 1}));
  client.AwaitAnswers();
  EXPECT_THAT(client.Refusals, IsEmpty());
}

/// The answer may have been lost with the server that gave it.
TEST_F(ServerLimits, ARepeatedRequestRunsOnceThoughTheServerWasStartedAnew) {
  // Built once, with the player and token of the first server, and sent byte for byte to both. The
  // second server knows the first only through the state file, so the session and the answer must
  // both have come through it.
  std::string request;
  std::vector<std::string> answers;
  for (int start = 0; start < 2; ++start) {
    const server::GameServer server(Options());
    if (request.empty()) {
      const GameClient client(server);
      const LoginResponseData session = *client.Backend.GetSessionData();
      const CommandData buying{.Command = "Shop:BuyContainer",
                               .Time = client.ServerTime(),
                               .Parameters = reflect::JsonTree(reflect::ParseJson(R"({"OfferId": 1, "Amount": 1})"))};
      const std::string body = reflect::WriteJson(buying);
      request = fmt::format(
          "POST /{} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\nVRNT-Request-Id: once\r\nVRNT-Player-Id: {}\r\n"
          "VRNT-Game-Access-Token: {}\r\nContent-Length: {}\r\n\r\n{}",
          VornethEndpoints::CommandProcessing, session.PlayerId, session.GameAccessToken, body.size(), body);
    }
    answers.push_back(Exchange(server.Port(), request));
  }
  // Without this check two equal refusals would pass as well.
  EXPECT_THAT(answers[0], HasSubstr("Container:ShowContent"));
  EXPECT_EQ(answers[0], answers[1]);
}

// The limit on file size stands in for a full disk: a write beyond 1000 bytes fails with "File too
// large". It holds for the whole process, and the server runs in this process too.
TEST_F(ServerLimits, AFullDiskIsSaidToThePlayer) {
  const server::GameServer server(Options());
  GameClient client(server);
  rlimit before{};
  getrlimit(RLIMIT_FSIZE, &before);
  // The hard limit stays as it was, since a process without privileges could not raise it again
  // afterwards.
  const rlimit small{.rlim_cur = 1000, .rlim_max = before.rlim_max};
  // Has to come before the limit, because the default action of SIGXFSZ ends the process; when it
  // is ignored, the write returns an error instead.
  const auto oldHandler = std::signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &small);
  client.Process(HeartbeatDummyInput{});
  client.Process(BuyContainerInput{.OfferId = 1, .Amount = 1});
  client.AwaitAnswers();
  for (int i = 0; i < 30; ++i) EXPECT_FALSE(client.Await(client.Backend.GetCloudAuthTokenAsync()).Success);
  // Limit and handler are put back before the checks, so that a failing check does not have to
  // report under them.
  setrlimit(RLIMIT_FSIZE, &before);
  std::signal(SIGXFSZ, oldHandler);
  EXPECT_THAT(client.Refusals, testing::ElementsAre(HasSubstr("cannot keep its files: File too large")));
  // The client still holds the commands it could not get saved, and HurryCommands sends them again
  // now that there is room.
  EXPECT_TRUE(client.Backend.HasUnsavedCommands());
  client.Backend.HurryCommands();
  client.AwaitAnswers();
  EXPECT_FALSE(client.Backend.HasUnsavedCommands()) << "bought a second time, the free crate would be refused";
}

TEST_F(ServerLimits, TheTrainsOfManyYearsHaveRoomInAPlayersRecord) {
  json::array trains;
  // The definitions go round from 1 to 8: train 1 gets 2, train 7 gets 8 and train 8 gets 1.
  for (int id = 1; id <= 10'000; ++id)
    trains.push_back(json::object{{"InstanceId", id}, {"DefinitionId", 1 + id % 8}, {"Level", 1}});
  server::Player player{.PlayerId = "1001"};
  player.Sections["trains"] = reflect::JsonTree(json::value(std::move(trains)));
  EXPECT_NO_THROW(server::RequireStorable(player, nullptr));
}

TEST_F(ServerLimits, StrangersDoNotFillTheFileOfPlayers) {
  const server::GameServer server(Options());
  std::string id;
  {
    GameClient client(server);
    client.Process(BuyContainerInput{.OfferId = 1, .Amount = 1});
    client.AwaitAnswers();
    id = client.Backend.GetSessionData()->PlayerId;
  }
  // Each stranger is a temporary client that logs in and is gone at the end of the statement,
  // without having played.
  for (int i = 0; i < 20; ++i) GameClient(server, "stranger-" + std::to_string(i));
  EXPECT_EQ(GameClient(server).Backend.GetSessionData()->PlayerId, id);
  // Of 21 devices 11 players remain: the one who bought a crate, still under the same id, and ten
  // of the twenty who only logged in.
  const auto state = reflect::FromJson<server::State>(engine::ReadTextFile(Options().StateFile));
  EXPECT_THAT(state.Players, SizeIs(11));
}

/// Every place in a document that has a name, once however many records of a list have it.
void ForEachMember(
    json::value& document, const std::string& place, std::set<std::string>& seen,
    const std::function<void(json::object& record, const std::string& name, const std::string& place)>& visit) {
  // Items of a list share one place, so the level of each player is found at
  // ".Players[].Sections.player.PlayerLevel".
  if (json::array* list = document.if_array()) {
    for (json::value& item : *list) ForEachMember(item, place + "[]", seen, visit);
  } else if (json::object* record = document.if_object()) {
    // The names are copied first, because visit may erase and insert members, which would upset a
    // loop over the record itself.
    std::vector<std::string> names;
    for (const auto& [name, member] : *record) names.emplace_back(name);
    for (const std::string& name : names) {
      const std::string inner = place + "." + name;
      if (seen.insert(inner).second) visit(*record, name, inner);
      // The walk goes on below places already seen, since a later record may have members that the
      // first one lacked. The lookup throws if visit did not put the member back.
      ForEachMember(record->at(name), inner, seen, visit);
    }
  }
}

TEST_F(ServerLimits, PlayersOfWhomAnythingWouldBeLostAreNotRead) {
  const std::filesystem::path path = Options().StateFile;
  {
    // The server has to be gone at the end of this block, since it keeps other StateFiles away
    // from its file while it runs.
    const server::GameServer server(Options());
    GameClient client(server);
    client.Process(HeartbeatDummyInput{});
    client.AwaitAnswers();
  }
  json::value document = reflect::ParseJson(engine::ReadTextFile(path));
  // Stores the document as it is now and tries to read it. The result is the message of the
  // refusal, or an empty text if the players were read; in both cases the file must not have
  // changed.
  const auto read = [&] {
    const std::string text = reflect::ToText(document);
    engine::WriteFile(path, text);
    std::string refusal;
    try {
      server::StateFile(path).Read();
    } catch (const std::exception& failure) {
      refusal = failure.what();
    }
    EXPECT_EQ(engine::ReadTextFile(path), text);
    return refusal;
  };
  EXPECT_EQ(read(), "");
  // These may be null, but they still have to be there under their own name: the renaming below is
  // refused for them too.
  const std::set<std::string> mayBeMissing{"Company",    "DailyOffer",     "Items",
                                           "OfferItems", "TaskListReward", "UpgradeTask"};
  std::set<std::string> seen;
  ForEachMember(document, "", seen, [&](json::object& record, const std::string& name, const std::string& place) {
    if (place.starts_with(".Players[].Memory.")) return;  // any name is right there
    const json::value value = record.at(name);
    record[name] = nullptr;
    if (mayBeMissing.contains(name)) {
      EXPECT_EQ(read(), "") << place << " is null";
    } else {
      EXPECT_THAT(read(), AllOf(HasSubstr(path), HasSubstr(name), HasSubstr("move it away"))) << place << " is null";
    }
    record.erase(name);
    // Renaming makes one member missing and another unknown at once. The message contains the name
    // in either case, as "Itemsx" contains "Items".
    record[name + "x"] = value;
    EXPECT_THAT(read(), AllOf(HasSubstr(path), HasSubstr(name), HasSubstr("move it away"))) << place;
    record.erase(name + "x");
    record[name] = value;
  });
  // Guards against a walk that finds little to visit and so passes without having checked much.
  EXPECT_GT(seen.size(), 100);
}

/// Reading a pipe would hold the start, and a device need not end.
TEST_F(ServerLimits, OnlyAnOrdinaryFileKeepsPlayers) {
  const std::filesystem::path pipe = _folder.Path() / "pipe";
  ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
  const std::filesystem::path endless = _folder.Write("endless", "{");
  // Grows to a billion bytes without writing them, so a reader that took in the whole file would
  // have far more work than this test.
  std::filesystem::resize_file(endless, 1'000'000'000);
  for (const std::filesystem::path& path : {std::filesystem::path("/dev/zero"), pipe, endless}) {
    EXPECT_THAT([&] { server::StateFile(path).Read(); },
                testing::ThrowsMessage<std::runtime_error>(HasSubstr(path.string())));
  }
  // The refusal has to come before a lock file is laid beside the path.
  EXPECT_FALSE(std::filesystem::exists("/dev/zero.lock"));
}

TEST_F(ServerLimits, WhereTheFolderWasMovedAwayNoSecondHarbourBegins) {
  const std::filesystem::path folder = _folder.Path() / "data";
  const std::filesystem::path moved = _folder.Path() / "moved";
  server::GameServerOptions options = Options();
  // This folder does not exist yet; the server makes it at its start, but must not make it again
  // once it has been moved away.
  options.StateFile = folder / "players.json";
  const server::GameServer server(options);
  GameClient client(server);
  // Takes the refusals out of the client, so that each call returns only what its own command led
  // to.
  const auto act = [&] {
    client.Process(HeartbeatDummyInput{});
    client.AwaitAnswers();
    return std::exchange(client.Refusals, {});
  };
  std::filesystem::rename(folder, moved);
  EXPECT_THAT(act(), testing::ElementsAre(AllOf(HasSubstr("no longer saved"), HasSubstr(folder))));
  EXPECT_FALSE(std::filesystem::exists(folder));
  // The running server's lock goes along with the renamed folder, so nobody can open the players
  // at their new place meanwhile.
  EXPECT_THAT([&] { server::StateFile(moved / "players.json"); },
              testing::ThrowsMessage<std::runtime_error>(HasSubstr("Another game is running")));
  std::filesystem::rename(moved, folder);
  EXPECT_THAT(act(), IsEmpty());
}

/// The file has every member that was ever written. One that leaves the records still has to be read.
TEST_F(ServerLimits, PlayersOfOlderVersionsAreRead) {
  const std::filesystem::path path = Options().StateFile;
  std::filesystem::copy_file("tests/server/cases/players.json", path);
  EXPECT_THAT(server::StateFile(path).Read().Players, SizeIs(1));
}

TEST_F(ServerLimits, WhoCannotBeLoadedLearnsWhichFileToMend) {
  const std::filesystem::path path = Options().StateFile;
  { const GameClient client(server::GameServer{Options()}); }
  json::value document = reflect::ParseJson(engine::ReadTextFile(path));
  // Still valid JSON of the right type, so the server starts; only the login of this player fails.
  document.at_pointer("/Players/0/Sections/player/PlayerLevel") = 7777;
  const std::string text = reflect::ToText(document);
  engine::WriteFile(path, text);

  const server::GameServer server(Options());
  // The device under which GameClient logged in above. Another one would not lead to the changed
  // player.
  const std::string login = reflect::WriteJson(LoginRequestData{LoginType::DeviceId, "test-device-0001"});
  EXPECT_THAT(Exchange(server.Port(), fmt::format("POST /{} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n"
                                                  "Content-Length: {}\r\n\r\n{}",
                                                  VornethEndpoints::Login, login.size(), login)),
              AllOf(HasSubstr(path), HasSubstr("7777"), HasSubstr("move it away")));
  EXPECT_EQ(engine::ReadTextFile(path), text);
}

TEST_F(ServerLimits, ATripEndsInTimeWhenTheClockIsPutRight) {
  // Seconds until the first train arrives, by the server's time as this client knows it.
  const auto rest = [](const GameClient& client) {
    return (client.Models.Get<TrainModel>()->GetTrains()[0]->GetArrivalTime() - client.ServerTime()).TotalSeconds();
  };
  const auto expectTripGoesOn = [&](const server::GameServer& server, double before) {
    const GameClient client(server);
    EXPECT_GT(rest(client), 0);
    EXPECT_LE(rest(client), before + 1);
    EXPECT_TRUE(client.Models.Get<DailyRewardModel>()->GetData().IsValid(client.ServerTime()));
  };
  // Each trip starts under a clock that is ahead by these hours, 0.02 being 72 seconds. The clock
  // is then put right, once in the running server and once by a new start. With 5 hours, an
  // arrival time left as stored would keep the train away five hours longer than its trip takes.
  for (const double hours : {0.02, 5.0, 23.0, 25.0, 365 * 24.0}) {
    for (const bool isRunning : {false, true}) {
      std::filesystem::remove(Options().StateFile);
      server::GameServerOptions options = Options();
      options.StoppedClock = Noon.AddHours(hours);
      auto server = std::make_unique<server::GameServer>(options);
      GameClient client(*server);
      ASSERT_TRUE(client.Process(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1}));
      const double before = rest(client);
      client.AwaitAnswers();
      if (isRunning) {
        // ShiftClock counts in seconds, so 5 hours become -18000.
        server->ShiftClock(-hours * 3600);
        for (int i = 0; i < 2; ++i) {
          client.Process(HeartbeatDummyInput{});
          client.AwaitAnswers();
          const GameClient stranger(*server, "stranger");
        }
        EXPECT_LE(rest(client), before + 1) << "time does not jump for somebody who is playing";
      } else {
        // The old server must end before the new one is made. Assigning straight away would
        // construct the second while the first still holds the file.
        server.reset();
        options.StoppedClock = Noon;
        server = std::make_unique<server::GameServer>(options);
      }
      expectTripGoesOn(*server, before);
      EXPECT_THAT(client.Refusals, IsEmpty());
    }
  }
}

}  // namespace
