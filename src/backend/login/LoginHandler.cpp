#include "backend/login/LoginHandler.h"

#include <fmt/format.h>

#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "framework/logging/Log.h"

namespace {

engine::GamesSignIn& Service() { return *engine::Engine::Get().GetPhone().Games; }

void LogFailure(bool silent, const std::string& text) {
  if (silent) return Log::Warning(text, LoginHandler::LOG_TAG);
  Log::Error(text, LoginHandler::LOG_TAG);
}

}  // namespace

engine::Task<LoginRequestData> LoginHandler::LoginAsync(bool silent) {
  if (std::exchange(_hasStarted, true) && !_pending.IsDone()) throw std::logic_error("Login already running!");
  return _pending = LoginGPGS(silent);
}

engine::Task<LoginRequestData> LoginHandler::LoginGPGS(bool silent) {
  Log::Debug(fmt::format("GOOGLE start authenticate silent?={}", silent), LOG_TAG);
  try {
    const engine::Task<> signingIn = Service().SignIn(silent);
    co_await signingIn;
  } catch (const std::exception& failure) {
    const std::string text = std::string("Google Login failed! error=") + failure.what();
    LogFailure(silent, text);
    throw std::runtime_error(text);
  }
  Log::Debug("GOOGLE Authenticate success=true, error=", LOG_TAG);
  const engine::Task<std::string> waiting = WaitForAuthCode();
  LoginRequestData login;
  login.LoginType = LoginType::GoogleAuthCode;
  login.Identity = co_await waiting;
  if (!login.Identity.empty()) co_return login;
  LogFailure(silent, "GOOGLE No authCode => login failed.");
  throw std::runtime_error("No authCode => login failed.");
}

engine::Task<std::string> LoginHandler::WaitForAuthCode() {
  for (int waitsLeft = 9; waitsLeft >= 0 && Service().ServerAuthCode().empty(); --waitsLeft) {
    Log::Debug(fmt::format("No authCode yet. Retry={}", waitsLeft), LOG_TAG);
    const engine::Task<> waiting = engine::Delay(0.5);
    co_await waiting;
  }
  co_return Service().ServerAuthCode();
}

void LoginHandler::Dispose() { Service().SignOut(); }

bool LoginHandler::IsAccountConnected(const std::vector<std::string>& loginTypes) {
  return std::ranges::find(loginTypes, LoginTypeEnum::GooglePlay) != loginTypes.end();
}
