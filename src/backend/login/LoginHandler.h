#pragma once
#include "backend/facade/Records.h"
#include "engine/tasks/Task.h"

/// Signs the player in to the phone's games service, for a login that the game server can check.
class LoginHandler : public engine::Lived {
 public:
  static constexpr const char* LOG_TAG = "LoginHandler";

  /// Silent: the player is not asked, and a failure is only a warning. Fails with the reason; throws while another
  /// sign-in is under way.
  engine::Task<LoginRequestData> LoginAsync(bool silent);
  /// Signs out again.
  void Dispose();

  /// Whether these accounts of a session hold one of the games service.
  static bool IsAccountConnected(const std::vector<std::string>& loginTypes);

 private:
  engine::Task<LoginRequestData> LoginGPGS(bool silent);
  /// Empty when none has come after five seconds.
  engine::Task<std::string> WaitForAuthCode();

  engine::Task<LoginRequestData> _pending;
  bool _hasStarted = false;
};
