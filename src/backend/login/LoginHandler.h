#pragma once
#include <optional>

#include "backend/facade/Records.h"
#include "engine/tasks/Task.h"

/// Signs the player in to the phone's games service, for a login that the game server can check. A sign-in fails with
/// its reason; asking for one throws while another is under way.
class LoginHandler : public engine::Lived {
 public:
  static constexpr const char* LOG_TAG = "LoginHandler";

  /// Silent: the player is not asked, and a failure is only a warning.
  explicit LoginHandler(bool silent = false) : _silent(silent) {}

  /// With this platform's service.
  engine::Task<LoginRequestData> LoginAsync(bool silent);
  engine::Task<LoginRequestData> LoginGPGS();
  engine::Task<LoginRequestData> LoginIOSGameCenter();
  /// Signs out again.
  void Dispose();

  /// Whether these accounts of a session hold one of the games service.
  static bool IsAccountConnected(const std::vector<std::string>& loginTypes);

 private:
  engine::Task<LoginRequestData> Begin();
  void Complete(const std::string& loginType, const std::string& identity);
  void Fail(const std::string& reason, const std::string& logPrefix = {});

  engine::Task<> Authenticate();
  /// Empty when none has come after five seconds.
  engine::Task<std::string> WaitForAuthCode();

  void GameCenterAuthCallback(bool success, const std::string& data, std::int32_t errorCode);
  void GameCenterGenerateIdentityCallback(bool success, const std::string& data, std::int32_t errorCode);

  std::optional<engine::TaskSource<LoginRequestData>> _tcs;  ///< of the sign-in that is under way
  bool _silent;
};
