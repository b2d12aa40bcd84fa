/*
 * Picks an identity, sends it to the backend and, after a login of the player's own, keeps what
 * the next one needs. Login first consumes a pending link, then LoginInternal picks one path and
 * all of them end in LoginBy. The link handling and ForceDeviceId both set IsForeignSession on the
 * shared backend, and that flag stops Login from saving anything.
 */
#include "backend/login/LoginContext.h"

#include "backend/http/Url.h"
#include "engine/log/Logger.h"
#include "framework/logging/Log.h"

engine::Task<LoginResponse> LoginContext::Login() {
  // Must run before LoginInternal, which reads the _impersonateToken that the link may set.
  CheckForImpersonateLink();
  const engine::Task<LoginResponse> loggingIn = LoginInternal();
  const LoginResponse response = co_await loggingIn;
  if (response.Success && !_backend.IsForeignSession) {
    _rememberMeTokenStorage.SaveToken(response.Data.RememberMeToken);
    // Not awaited, so the caller gets the login without waiting for this update; its failures end
    // up in the log.
    UpdateDeviceId().Forget();
  }
  co_return response;
}

engine::Task<LoginResponse> LoginContext::LoginInternal() {
  // The order is the priority: a forced device beats an impersonate token, which beats the
  // remembered one.
  if (_forceDeviceId) return LoginByDeviceId();
  if (!_impersonateToken.empty()) return LoginBy(LoginType::Impersonate, _impersonateToken);
  if (const std::optional<std::string> token = _rememberMeTokenStorage.GetToken()) return LoginByToken(*token);
  return LoginByDeviceId();
}

engine::Task<LoginResponse> LoginContext::LoginByToken(std::string token) {
  engine::Task<LoginResponse> loggingIn = LoginBy(LoginType::RememberMeToken, std::move(token));
  const LoginResponse response = co_await loggingIn;
  // Only a rejected token leads to the device login. After another failure, such as a lost
  // connection, the error is returned and the stored token stays for the next try.
  if (response.Success || response.Error.Code != BackendErrorCodes::InvalidOrExpireLoginToken) co_return response;
  loggingIn = LoginByDeviceId();
  co_return co_await loggingIn;
}

engine::Task<LoginResponse> LoginContext::LoginBy(std::string loginType, std::string identity) {
  return _backend.LoginAsync({.LoginType = std::move(loginType), .Identity = std::move(identity)});
}

engine::Task<> LoginContext::UpdateDeviceId() {
  try {
    const engine::Task<ResponseData> updating = _backend.UpdateDeviceId();
    const ResponseData response = co_await updating;
    if (!response.Success) Log::Error("DeviceId update failed! responseData=" + response.Error.ToString());
  } catch (const std::exception& exception) {
    Log::Debug(std::string("DeviceId update failed! exception=") + exception.what());
  }
}

void LoginContext::ForceDeviceId() {
  _forceDeviceId = true;
  _backend.IsForeignSession = true;
}

void LoginContext::CheckForImpersonateLink() {
  // The exchange empties the static link before it is parsed, so it is tried once, whether or not
  // it holds a token.
  if (!_impersonateLink.empty()) TryProcessImpersonateLink(std::exchange(_impersonateLink, {}));
}

void LoginContext::TryProcessImpersonateLink(const std::string& url) {
  constexpr std::string_view Start = ImpersonatePath;
  const std::size_t start = url.find(Start);
  // Comes before the parsing, because the warning below writes the whole URL to the log.
  if (start != std::string::npos) engine::Logger::Hide(url.substr(start + Start.size()));
  const std::optional<Url> parsed = Url::Parse(url);
  if (!parsed) return Log::Warning("Unable to create Uri from url=" + url + "! exception=it is no address");
  if (!parsed->Path.starts_with(Start)) return;
  // The token ends at the next slash or at the end of the path. In "/impersonate/abc/x" the prefix
  // has 13 characters and the slash is found at 16, which leaves 3: "abc". Without a slash the
  // length is huge and substr cuts it at the end.
  const std::string token = parsed->Path.substr(Start.size(), parsed->Path.find('/', Start.size()) - Start.size());
  if (token.empty()) return;
  _impersonateToken = token;
  _backend.IsForeignSession = true;
}
