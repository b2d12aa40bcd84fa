#pragma once
#include "engine/preferences/Preferences.h"
#include "engine/services/GamesSignIn.h"

namespace engine {

/// One account for this machine. Like a phone it signs in silently only what the player signed in before.
class LocalGamesSignIn : public GamesSignIn {
 public:
  explicit LocalGamesSignIn(const std::filesystem::path& folder) : _state(folder / "games-sign-in.json") {}

  Task<> SignIn(bool silent) override;
  void SignOut() override { _isSignedIn = false; }
  std::string ServerAuthCode() const override { return _isSignedIn ? _state.GetText("Account") : std::string(); }

 private:
  Preferences _state;
  bool _isSignedIn = false;
};

}  // namespace engine
