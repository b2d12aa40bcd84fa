#pragma once
#include <string>

#include "engine/core/Listeners.h"
#include "engine/tasks/Task.h"

namespace engine {

/// The player's account in the cloud that keeps chat, profiles and changed texts.
class CloudSignIn : public Lived {
 public:
  /// Empty when nobody is signed in. Kept from run to run.
  virtual std::string UserId() const = 0;
  /// With a token of the game server; fails when it is refused.
  virtual Task<> SignIn(std::string token) = 0;
  virtual void SignOut() = 0;

  Listeners<> UserChanged;
};

}  // namespace engine
