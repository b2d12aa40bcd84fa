/*
 * Turns the callbacks and waits of a platform sign-in into one task that yields a login type and
 * an identity. Begin creates the task source _tcs, which also marks a sign-in as running; Complete
 * or Fail settles it and clears it. The Google path is a coroutine that signs in and then polls
 * for a code. The Game Center path is a chain of two callbacks, authentication and then identity.
 */
#include "backend/login/LoginHandler.h"

#include <fmt/format.h>

#include "backend/login/GameCenter.h"
#include "backend/login/GameCenterBehaviour.h"
#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "framework/logging/Log.h"

namespace {

engine::GamesSignIn& Service() { return *engine::Engine::Get().GetPhone().Games; }

}  // namespace

engine::Task<LoginRequestData> LoginHandler::LoginAsync(bool silent) {
  // A call during a running sign-in is about to be refused by Begin, so it must not change the
  // _silent that Fail reads for the running one.
  if (!_tcs) _silent = silent;
  return LoginGPGS();
}

engine::Task<LoginRequestData> LoginHandler::LoginGPGS() {
  // The task is fetched before Authenticate starts: should that finish at once, _tcs is already
  // empty again.
  const engine::Task<LoginRequestData> login = Begin();
  Log::Debug(fmt::format("GOOGLE start authenticate silent?={}", _silent), LOG_TAG);
  Authenticate().Forget();
  return login;
}

engine::Task<> LoginHandler::Authenticate() {
  std::optional<std::string> error;
  try {
    const engine::Task<> signingIn = Service().SignIn(_silent);
    co_await signingIn;
  } catch (const std::exception& failure) {
    error = failure.what();
  }
  Log::Debug(fmt::format("GOOGLE Authenticate success={}, error={}", !error, error.value_or("")), LOG_TAG);
  if (error) co_return Fail("Google Login failed! error=" + *error);

  const engine::Task<std::string> waiting = WaitForAuthCode();
  const std::string code = co_await waiting;
  // An empty code means that the polling ran out, so a successful sign-in can still end as a
  // failed login.
  if (code.empty()) co_return Fail("No authCode => login failed.", "GOOGLE ");
  Complete(LoginType::GoogleAuthCode, code);
}

engine::Task<std::string> LoginHandler::WaitForAuthCode() {
  // Counts from 9 down to 0, so there are at most ten waits of 0.5 s. The code is read once more
  // after the last of them.
  for (int waitsLeft = 9; waitsLeft >= 0 && Service().ServerAuthCode().empty(); --waitsLeft) {
    Log::Debug(fmt::format("No authCode yet. Retry={}", waitsLeft), LOG_TAG);
    const engine::Task<> waiting = engine::Delay(0.5);
    co_await waiting;
  }
  co_return Service().ServerAuthCode();
}

engine::Task<LoginRequestData> LoginHandler::LoginIOSGameCenter() {
  Log::Debug("LoginIOSGameCenter started", LOG_TAG);
  const engine::Task<LoginRequestData> login = Begin();
  GameCenterBehaviour::Instance->Authenticate(_silent, engine::Bind<&LoginHandler::GameCenterAuthCallback>(this));
  return login;
}

void LoginHandler::GameCenterAuthCallback(bool success, const std::string& data, std::int32_t errorCode) {
  Log::Debug(fmt::format("GameCenterAuthCallback {} data={} errorCode={}", success, data, errorCode), LOG_TAG);
  if (!success) return Fail(fmt::format("GameCenter Login failed! error={} code={}", data, errorCode));
  // Authentication alone gives no identity to log in with; the second callback receives it and
  // completes the task.
  GameCenterBehaviour::Instance->GenerateIdentity(
      engine::Bind<&LoginHandler::GameCenterGenerateIdentityCallback>(this));
}

void LoginHandler::GameCenterGenerateIdentityCallback(bool success, const std::string& data, std::int32_t errorCode) {
  // The data stays out of this line, since on success it is the login identity itself.
  Log::Debug(fmt::format("GameCenterGenerateIdentityCallback {} errorCode={}", success, errorCode), LOG_TAG);
  if (!success) return Fail(fmt::format("GameCenter identity failed: {} code={}", data, errorCode));
  Complete(LoginType::AppleGameCenterSignature, data);
}

engine::Task<LoginRequestData> LoginHandler::Begin() {
  // Thrown before the source is touched, so the sign-in under way goes on undisturbed.
  if (_tcs) throw std::logic_error("Login already running!");
  return _tcs.emplace().GetTask();
}

void LoginHandler::Complete(const std::string& loginType, const std::string& identity) {
  LoginRequestData login;
  login.LoginType = loginType;
  login.Identity = identity;
  // _tcs is emptied before the result is set, so code that the result resumes can begin another
  // sign-in. It must hold a source here, or the dereference is undefined.
  std::exchange(_tcs, std::nullopt)->SetResult(login);
}

// The prefix goes only to the log; the exception that the waiting caller gets carries the bare
// reason.
void LoginHandler::Fail(const std::string& reason, const std::string& logPrefix) {
  if (_silent) {
    Log::Warning(logPrefix + reason, LOG_TAG);
  } else {
    Log::Error(logPrefix + reason, LOG_TAG);
  }
  std::exchange(_tcs, std::nullopt)->SetError(std::make_exception_ptr(std::runtime_error(reason)));
}

void LoginHandler::Dispose() { Service().SignOut(); }

bool LoginHandler::IsAccountConnected(const std::vector<std::string>& loginTypes) {
  return std::ranges::count(loginTypes, LoginTypeEnum::GooglePlay) > 0 || GameCenter::CheckLoginType(loginTypes);
}
