/*
 * Signs in after a turn, making and storing an account id the first time, or throwing then if
 * silent.
 */
#include "engine/services/local/LocalGamesSignIn.h"

#include "engine/core/Identity.h"

namespace engine {

Task<> LocalGamesSignIn::SignIn(bool silent) {
  const Task<> turn = Delay(0);
  co_await turn;
  if (!_state.HasKey("Account")) {
    if (silent) throw std::runtime_error("The player has not signed in on this device");
    _state.SetText("Account", NewId());
  }
  _isSignedIn = true;
}

}  // namespace engine
