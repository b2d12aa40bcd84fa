/*
 * Checks which ways in LoginContext tries, in what order, and what it leaves in the token storage.
 * The tests judge this by the requests that the server received: a login is run, a few more frames
 * pass, and the new login types are read off. A stored token is tried first and the device id
 * after it, while a session opened through an impersonate link must leave the stored token alone.
 */
#include "backend/BackendTest.h"
#include "backend/login/LoginContext.h"
#include "reflect/Json.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class LoginTest : public BackendTest {
 protected:
  void SetUp() override {
    FindEndpoints();
    _login = std::make_unique<LoginContext>(*_backend);
  }
  /// The ways in that were tried, and whether the device was reported.
  std::vector<std::string> TakeTypes() {
    // Starts at _seen, so a call reports what came since the one before; paths other than the two
    // named here are passed over.
    std::vector<std::string> types;
    const std::vector<server::Request> requests = _server.Requests();
    for (std::size_t i = _seen; i < requests.size(); ++i) {
      if (requests[i].Path == "/login")
        types.push_back(reflect::FromJson<LoginRequestData>(requests[i].Body).LoginType);
      if (requests[i].Path == "/update_device_id") types.push_back("update");
    }
    _seen = requests.size();
    return types;
  }
  LoginResponse LogInAgain() {
    const LoginResponse response = Await(_login->Login());
    // The condition is never true, so the stepping uses up its limit and gives the report time to
    // reach the server.
    StepUntil([] { return false; }, 0.001, 100);  // the device's report is not awaited
    return response;
  }

  RememberMeTokenPlayerPrefsStorage _storage;
  std::unique_ptr<LoginContext> _login;
  std::size_t _seen = 0;
};

TEST_F(LoginTest, RemembersThePlayerAndFallsBackToTheDevice) {
  // No token is stored yet, so the first login goes straight to the device id.
  const LoginResponse first = LogInAgain();
  ASSERT_TRUE(first.Success);
  EXPECT_THAT(TakeTypes(), ElementsAre("device_id", "update"));
  EXPECT_EQ(_storage.GetToken(), first.Data.RememberMeToken);

  EXPECT_EQ(LogInAgain().Data.PlayerId, first.Data.PlayerId);
  EXPECT_THAT(TakeTypes(), ElementsAre("remember_me_token", "update"));

  // An unknown token is followed by the device id within the same login. It yields the same player
  // and puts the good token back.
  _storage.SaveToken("a token that the server forgot");
  EXPECT_EQ(LogInAgain().Data.PlayerId, first.Data.PlayerId);
  EXPECT_THAT(TakeTypes(), ElementsAre("remember_me_token", "device_id", "update"));
  EXPECT_EQ(_storage.GetToken(), first.Data.RememberMeToken);

  // Error 12 does not count as a forgotten token: nothing else is tried and the stored token
  // stays.
  _server.SpoilNext({.ErrorCode = 12});
  EXPECT_EQ(LogInAgain().Error.Code, 12);
  EXPECT_THAT(TakeTypes(), ElementsAre("remember_me_token"));
  EXPECT_EQ(_storage.GetToken(), first.Data.RememberMeToken);

  // Saving an empty token is ignored; DeleteToken is the way to remove one.
  _storage.SaveToken("");
  EXPECT_EQ(_storage.GetToken(), first.Data.RememberMeToken);
  _storage.DeleteToken();
  EXPECT_EQ(_storage.GetToken(), std::nullopt);
}

TEST_F(LoginTest, NothingOfAForeignSessionIsKept) {
  const std::string own = LogInAgain().Data.RememberMeToken;
  TakeTypes();
  // None of the three starts a foreign session: the first has no token, the second another path,
  // and the third is no address.
  _login->TryProcessImpersonateLink("kelmoor://game/impersonate/");
  _login->TryProcessImpersonateLink("kelmoor://game/other/token");
  _login->TryProcessImpersonateLink("no address/impersonate/token-of-another-player");
  EXPECT_FALSE(_backend->IsForeignSession);
  // The token in the link is masked before the link is logged.
  EXPECT_THAT(_log.Messages().back(), HasSubstr("Unable to create Uri from url=no address/impersonate/***!"));

  const std::string playerId = _backend->GetSessionData()->PlayerId;
  const std::string url = _server.Address() + "/impersonate_link/" + playerId;
  // The link is set without a context object, and the next login of the existing context picks it
  // up.
  LoginContext::SetImpersonateLink(Await(_backend->RequestSender().SendGetAsync<SupportUrlResponse>(url, 0)).Data.Url);
  const LoginResponse response = LogInAgain();
  EXPECT_EQ(response.Data.PlayerId, playerId);
  // No "update" follows, so the device is not reported for the foreign session.
  EXPECT_THAT(TakeTypes(), ElementsAre("impersonate"));
  EXPECT_EQ(_storage.GetToken(), own);
  // Refused in the client: the last request the server saw is not a notification.
  EXPECT_FALSE(Await(_backend->StoreNotificationToken("push")).Success);
  EXPECT_THAT(_server.Requests().back().Path, Not(HasSubstr("notification")));

  // The own token is still stored, yet the forced context begins with the device id.
  LoginContext forced(*_backend);
  forced.ForceDeviceId();
  Await(forced.Login());
  EXPECT_THAT(TakeTypes(), ElementsAre("device_id"));
}

}  // namespace
