#pragma once
#include "backend/facade/BackendFacade.h"
#include "backend/login/TokenStorage.h"

/// Decides how the client logs in: with the token of the last login, else as this device. Support may come in as
/// another player through a link; nothing of such a session is kept.
class LoginContext : public engine::Lived {
 public:
  /// Before the token in a launch link.
  static constexpr std::string_view ImpersonatePath = "/impersonate/";

  explicit LoginContext(BackendFacade& backend) : _backend(backend) {}

  engine::Task<LoginResponse> Login();

  /// For developers: log in as the device, and keep nothing.
  void ForceDeviceId();
  /// A launch link of the game's own; "/impersonate/<token>" switches the next login to that token.
  void TryProcessImpersonateLink(const std::string& url);
  /// Keeps a link for the next login of any context: it survives a restart of the application.
  static void SetImpersonateLink(std::string url) { _impersonateLink = std::move(url); }

 private:
  void CheckForImpersonateLink();
  engine::Task<LoginResponse> LoginInternal();
  engine::Task<LoginResponse> LoginByToken(std::string token);
  engine::Task<LoginResponse> LoginBy(std::string loginType, std::string identity);
  engine::Task<LoginResponse> LoginByDeviceId() { return LoginBy(LoginType::DeviceId, _backend.DeviceId()); }
  engine::Task<> UpdateDeviceId();

  BackendFacade& _backend;
  RememberMeTokenPlayerPrefsStorage _rememberMeTokenStorage;
  bool _forceDeviceId = false;
  std::string _impersonateToken;
  static inline std::string _impersonateLink;
};
