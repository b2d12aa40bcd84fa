#include <gmock/gmock.h>

#include "backend/facade/BackendFacade.h"
#include "engine/frame/Engine.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

class GameServerTest : public testing::Test {
 protected:
  void Start(const std::string& deviceId) {
    _server.reset();
    _server =
        std::make_unique<server::GameServer>(server::GameServerOptions{.StateFile = _folder.Path() / "players.json"});
    LogIn(deviceId);
  }
  void LogIn(const std::string& deviceId) {
    _backend = std::make_unique<BackendFacade>("", ClientInformation{}, nullptr, nullptr);
    _backend->SetDeviceId(deviceId);
    ASSERT_TRUE(Await(_backend->GetEndpointsAsync(_server->ApiUrl())).Success);
    ASSERT_TRUE(Await(_backend->LoginAsync({LoginType::DeviceId, deviceId})).Success);
  }
  std::string PlayerId() const { return _backend->GetSessionData()->PlayerId; }
  template <class T>
  T Await(engine::Task<T> task) {
    EXPECT_TRUE(_engine.StepUntil([&] { return task.IsDone(); }, 10'000));
    return task.Get();
  }

  LogCapture _log;
  TempFolder _folder;
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
  std::unique_ptr<server::GameServer> _server;
  std::unique_ptr<BackendFacade> _backend;
};

TEST_F(GameServerTest, ASecondStartGoesOnWhereTheFirstEnded) {
  Start("device-one");
  const std::string first = PlayerId();
  LogIn("device-two");
  EXPECT_NE(PlayerId(), first);
  Start("device-one");
  EXPECT_EQ(PlayerId(), first);
  EXPECT_TRUE(Await(_backend->StartGameAsync()).Success);
}

TEST_F(GameServerTest, AnEndedSessionIsRefused) {
  Start("device-one");
  LoginResponseData session = *_backend->GetSessionData();
  session.GameAccessToken = "forged";
  _backend->SetSessionData(session);
  EXPECT_EQ(Await(_backend->StartGameAsync()).Error.Code, BackendErrorCodes::InvalidOrExpireAccessToken);
}

TEST_F(GameServerTest, APlatformAccountBringsBackAPlayer) {
  Start("device-one");
  const LoginRequestData account{LoginType::GoogleIdToken, "account"};
  const std::string first = PlayerId();
  const auto linked = Await(_backend->RestoreAccountAsync<RestorePlayerData>(account, true));
  EXPECT_EQ(linked.Data.Result, RestoreResult::Ok);
  EXPECT_EQ(linked.Data.LoginTypes, std::vector<std::string>{LoginTypeEnum::GooglePlay});
  EXPECT_EQ(_server->Requests().back().GetHeader("VRNT-Silent"), "True");

  LogIn("device-two");
  const auto conflict = Await(_backend->RestoreAccountAsync<RestorePlayerData>(account, false));
  EXPECT_EQ(conflict.Data.Result, RestoreResult::Conflict);
  EXPECT_EQ(conflict.Data.RestoredPlayer.PlayerId, first);
  const std::string found = conflict.Data.RestoredPlayer.RememberMeToken;
  EXPECT_EQ(Await(_backend->RestoreActionAsync(RestoreAction::Restore, found)).Data.RememberMeToken, found);
  EXPECT_EQ(Await(_backend->RestoreActionAsync(RestoreAction::Replace, found)).Data.RememberMeToken,
            _backend->GetSessionData()->RememberMeToken);
  EXPECT_EQ(Await(_backend->RestoreAccountAsync<RestorePlayerData>(account, false)).Data.Result, RestoreResult::Ok);
}

}  // namespace
