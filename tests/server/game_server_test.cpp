/*
 * Runs a real game server and speaks to it as the game does, through a backend that fetches the
 * endpoints, logs in and sends commands. Players are kept in a state file in a temporary folder,
 * so a test can end the server, change or remove the file and start another on it. Await drives
 * the engine until an answer is there. Where the bytes of a request matter, Exchange sends them
 * without the backend.
 */
#include <gmock/gmock.h>

#include <regex>

#include "backend/facade/BackendFacade.h"
#include "backend/login/AccountRecords.h"
#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "server/support/Exchange.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

// A command without fields, for a request that asks nothing of the player's game. The empty lists
// of its description stand for no bases and no members.
struct Heartbeat {
  static constexpr const char* AsyncCommandName = CommandData::Heartbeat;
};
BOOST_DESCRIBE_STRUCT(Heartbeat, (), ())

class GameServerTest : public testing::Test {
 protected:
  void Start(const std::string& deviceId, bool isForDevelopers = false) {
    // The old server has to be gone before the next opens the same file. Assigning alone would
    // build the new one first and end the old one afterwards.
    _server.reset();
    _server = std::make_unique<server::GameServer>(
        server::GameServerOptions{.StateFile = _folder.Path() / "players.json", .IsForDevelopers = isForDevelopers});
    LogIn(deviceId);
  }
  void LogIn(const std::string& deviceId) {
    // A new backend for each login, so that nothing of the previous session is carried over.
    _backend = std::make_unique<BackendFacade>("", ClientInformation{}, nullptr, nullptr);
    _backend->SetDeviceId(deviceId);
    // The endpoints come first, since they tell the backend where to log in.
    ASSERT_TRUE(Await(_backend->GetEndpointsAsync(_server->ApiUrl())).Success);
    ASSERT_TRUE(Await(_backend->LoginAsync({LoginType::DeviceId, deviceId})).Success);
  }
  std::string PlayerId() const { return _backend->GetSessionData()->PlayerId; }
  template <class T>
  T Await(engine::Task<T> task) {
    // The limit turns an answer that never comes into a failure.
    EXPECT_TRUE(_engine.StepUntil([&] { return task.IsDone(); }, 10'000));
    return task.Get();
  }

  LogCapture _log;
  TempFolder _folder;
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
  // Members end in reverse order: first the backend, then the server, and the folder with the
  // state file after both.
  std::unique_ptr<server::GameServer> _server;
  std::unique_ptr<BackendFacade> _backend;
};

TEST_F(GameServerTest, ASecondStartGoesOnWhereTheFirstEnded) {
  Start("device-one");
  const std::string first = PlayerId();
  LogIn("device-two");
  // A second device must get a player of its own; otherwise the same id after the restart would
  // prove nothing.
  EXPECT_NE(PlayerId(), first);
  Start("device-one");
  EXPECT_EQ(PlayerId(), first);
  EXPECT_TRUE(Await(_backend->StartGameAsync()).Success);
}

TEST(GameServer, WithAKeyItServesNobodyElse) {
  // No state file is named, as these requests need no player.
  const server::GameServer server({.Key = "secret"});
  const std::string key = "VRNT-Server-Key: secret\r\n";
  const std::string body = "Content-Length: 1000000\r\n";  // which never comes
  // The key has to match to the letter, and an empty one counts as wrong. The two posts announce a
  // body that is not sent, so their refusal must come from the headers alone. The last case begins
  // like an open page but leads elsewhere, and is refused.
  const std::tuple<std::string, std::string, const char*> cases[]{
      {"GET /get-endpoints", key, "200"},
      {"GET /get-endpoints", "", "403"},
      {"GET /get-endpoints", "VRNT-Server-Key: secreT\r\n", "403"},
      {"GET /get-endpoints", "VRNT-Server-Key: \r\n", "403"},
      {"POST /login", body, "403"},
      {"POST /applogs", body, "403"},
      {"GET /data.sqlite", "", "403"},
      {"GET /eula", "", "200"},  // a browser opens these
      {"GET /privacy", "", "200"},
      {"GET /eula/../get-endpoints", "", "403"},
  };
  for (const auto& [asked, headers, status] : cases) {
    EXPECT_THAT(
        Exchange(server.Port(), asked + " HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n" + headers + "\r\n"),
        testing::StartsWith(std::string("HTTP/1.1 ") + status))
        << asked << " " << headers;
  }
}

TEST_F(GameServerTest, ANewStateNumbersItsPlayersAnewAndAnOlderOneGoesOn) {
  const auto numberFor = [&](const std::string& device, std::int32_t last) {
    _server.reset();
    _server = std::make_unique<server::GameServer>(
        server::GameServerOptions{.StateFile = _folder.Path() / "players.json", .LastPlayerId = last});
    LogIn(device);
    return PlayerId();
  };
  // The given number counts just for a new state. The first player gets 5000 + 1; the second start
  // names 9000, but the file goes on with 5002. Once the file is removed, 9000 + 1 follows.
  EXPECT_EQ(numberFor("device-one", 5000), "5001");
  EXPECT_EQ(numberFor("device-two", 9000), "5002");
  // The previous server still runs here and ends inside the next call. It must not write its
  // players back then, or the numbering would go on from the old state.
  std::filesystem::remove(_folder.Path() / "players.json");
  EXPECT_EQ(numberFor("device-one", 9000), "9001");
}

TEST_F(GameServerTest, WhoHasBegunStaysInTheirCity) {
  const std::filesystem::path state = _folder.Path() / "players.json";
  // Starts a server with the given city, sends one command and logs in again. Returns whether the
  // state file then holds a growing city, and how many lines the server wrote to stderr meanwhile.
  const auto ask = [&](const std::string& city, bool plays = false) {
    testing::internal::CaptureStderr();
    _server.reset();
    _server = std::make_unique<server::GameServer>(
        server::GameServerOptions{.StateFile = state, .GrowingCityFile = "server/growing-city.json", .City = city});
    LogIn("device-one");
    // Keeping the account counts as having begun to play, a heartbeat does not.
    Await(plays ? _backend->SendApiCommandAsync(KeepAccountInput{}) : _backend->SendApiCommandAsync(Heartbeat{}));
    LogIn("device-one");
    const std::string said = testing::internal::GetCapturedStderr();
    return std::pair(engine::ReadTextFile(state).find("city_loop") != std::string::npos,
                     static_cast<int>(std::ranges::count(said, '\n')));
  };
  // With isGrowing false, a first look at the growing city leaves the player free, so the next
  // start can still make it plain. From then on it stays plain, and a start that asks for the
  // growing one says so in one line. In the other pass the third start names no city, which keeps
  // the growing one without a word.
  for (const bool isGrowing : {false, true}) {
    std::filesystem::remove(state);
    const std::string own = isGrowing ? "growing" : "plain";
    EXPECT_EQ(ask(isGrowing ? "plain" : "growing"), std::pair(!isGrowing, 0)) << "has only looked";
    EXPECT_EQ(ask(own, true), std::pair(isGrowing, 0));
    EXPECT_EQ(ask(isGrowing ? "" : own), std::pair(isGrowing, 0));
    EXPECT_EQ(ask(isGrowing ? "plain" : "growing"), std::pair(isGrowing, 1));
  }
}

TEST_F(GameServerTest, OnlyADevelopersServerLetsOthersPlayAsAPlayer) {
  for (const bool isForDevelopers : {false, true}) {
    Start("device-one", isForDevelopers);
    EXPECT_EQ(!_backend->GetUrl(VornethEndpoints::ImpersonateLink).empty(), isForDevelopers);
    // Put together by hand, because an ordinary server gives no such endpoint and must refuse the
    // address all the same.
    const std::string address = _server->Address() + "/impersonate_link/" + PlayerId();
    const auto link = Await(_backend->RequestSender().SendGetAsync<SupportUrlResponse>(address, 0));
    EXPECT_EQ(link.Success, isForDevelopers) << link.Data.Url;
  }
}

TEST_F(GameServerTest, AnyRequestLineIsAnswered) {
  const server::GameServer server;
  // Odd targets, among them a lone percent sign, an encoded zero byte and one without a leading
  // slash. Any status will do; what counts is that an answer comes.
  for (const std::string path : {"?", "#", "*", "/", "//", "/?", "/cdn", "/cdn//", "/data.sqlite", "/data.sqlite/",
                                 "/initial-data", "/impersonate_link", "/leaderboard/1", "/%00", "/%", "login"}) {
    const std::string request = "GET " + path + " HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n";
    EXPECT_THAT(Exchange(server.Port(), request), testing::StartsWith("HTTP/1.1 ")) << path;
  }
}

TEST_F(GameServerTest, AnEndedSessionIsRefused) {
  Start("device-one");
  LoginResponseData session = *_backend->GetSessionData();
  // The login was good and the rest of the session is unchanged, so the refusal can only come from
  // the token.
  session.GameAccessToken = "forged";
  _backend->SetSessionData(session);
  EXPECT_EQ(Await(_backend->StartGameAsync()).Error.Code, BackendErrorCodes::InvalidOrExpireAccessToken);
}

TEST_F(GameServerTest, AnAccountCanBeKeptUntilItsDeletionIsDueAndIsGoneAfterwards) {
  constexpr double Day = 86400;
  const std::filesystem::path file = _folder.Path() / "players.json";
  Start("device-one");
  const LoginResponseData session = *_backend->GetSessionData();
  ASSERT_TRUE(Await(_backend->SendApiCommandAsync(DeleteAccountInput{1})).Success);
  // A copy of the state in which the deletion was due in 2020, kept for the end of the test. It
  // has to be read now, while the file holds a DeletionTime. In the replacement $01 is the first
  // group and 2020 the new year; $12020 would be read as group 12.
  const std::string overdue =
      std::regex_replace(engine::ReadTextFile(file), std::regex(R"(("DeletionTime": ")\d{4})"), "$012020");
  // Shortly before the 14 days are over the game is refused, but the account can still be kept.
  _server->ShiftClock(13.9 * Day);
  EXPECT_EQ(Await(_backend->StartGameAsync()).Error.Code, BackendErrorCodes::PlayerAccountWasScheduledForDeletion);
  ASSERT_TRUE(Await(_backend->SendApiCommandAsync(KeepAccountInput{})).Success);
  EXPECT_TRUE(Await(_backend->StartGameAsync()).Success);

  ASSERT_TRUE(Await(_backend->SendApiCommandAsync(DeleteAccountInput{1})).Success);
  // After the full 14 days neither the access token nor the remembered login is accepted any more.
  _server->ShiftClock(14 * Day);
  EXPECT_EQ(Await(_backend->StartGameAsync()).Error.Code, BackendErrorCodes::InvalidOrExpireAccessToken);
  const LoginRequestData token{LoginType::RememberMeToken, session.RememberMeToken};
  EXPECT_EQ(Await(_backend->LoginAsync(token)).Error.Code, BackendErrorCodes::InvalidOrExpireLoginToken);
  // The device may log in again, but as somebody else, and the old player is gone from the file
  // too.
  const auto expectNewPlayer = [&] {
    EXPECT_NE(PlayerId(), session.PlayerId);
    EXPECT_TRUE(Await(_backend->StartGameAsync()).Success);
    EXPECT_THAT(engine::ReadTextFile(file), testing::Not(testing::HasSubstr("\"PlayerId\": \"" + session.PlayerId)));
  };
  LogIn("device-one");
  expectNewPlayer();

  // The server ends before the file is replaced, so that the next one starts from the overdue
  // state. That one has to drop the account without any shift of the clock.
  _server.reset();
  engine::WriteFile(file, overdue);
  Start("device-one");
  expectNewPlayer();
}

TEST_F(GameServerTest, APlatformAccountBringsBackAPlayer) {
  Start("device-one");
  // The same account is used from both devices, which is what leads to the conflict below.
  const LoginRequestData account{LoginType::GoogleIdToken, "account"};
  const std::string first = PlayerId();
  const auto linked = Await(_backend->RestoreAccountAsync<RestorePlayerData>(account, true));
  EXPECT_EQ(linked.Data.Result, RestoreResult::Ok);
  EXPECT_EQ(linked.Data.LoginTypes, std::vector<std::string>{LoginTypeEnum::GooglePlay});
  // The true passed above reaches the server as this header.
  EXPECT_EQ(_server->Requests().back().GetHeader("VRNT-Silent"), "True");

  LogIn("device-two");
  const auto conflict = Await(_backend->RestoreAccountAsync<RestorePlayerData>(account, false));
  EXPECT_EQ(conflict.Data.Result, RestoreResult::Conflict);
  EXPECT_EQ(conflict.Data.RestoredPlayer.PlayerId, first);
  const std::string found = conflict.Data.RestoredPlayer.RememberMeToken;
  // Restore answers with the token of the player that was found, Replace with that of the player
  // who is logged in. Replace comes second because it gives the account to the second player, so
  // the last request finds no conflict.
  EXPECT_EQ(Await(_backend->RestoreActionAsync(RestoreAction::Restore, found)).Data.RememberMeToken, found);
  EXPECT_EQ(Await(_backend->RestoreActionAsync(RestoreAction::Replace, found)).Data.RememberMeToken,
            _backend->GetSessionData()->RememberMeToken);
  EXPECT_EQ(Await(_backend->RestoreAccountAsync<RestorePlayerData>(account, false)).Data.Result, RestoreResult::Ok);
}

}  // namespace
