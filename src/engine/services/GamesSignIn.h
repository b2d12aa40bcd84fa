#pragma once
#include <string>

#include "engine/tasks/Task.h"

namespace engine {

/// The player's account with the phone's games service. The game server links its players to it.
class GamesSignIn : public Lived {
 public:
  /// Silent: only as far as it goes without asking the player. Fails with the reason.
  virtual Task<> SignIn(bool silent) = 0;
  virtual void SignOut() = 0;
  /// Lets the game server check the account. It may stay empty for a while after the sign-in. It is a secret.
  virtual std::string ServerAuthCode() const = 0;
};

}  // namespace engine
