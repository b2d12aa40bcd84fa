#pragma once
#include "engine/preferences/Preferences.h"
#include "engine/services/CloudSignIn.h"

namespace engine {

/// Believes every token: the user's id is what stands before its first dot.
class LocalCloudSignIn : public CloudSignIn {
 public:
  explicit LocalCloudSignIn(const std::filesystem::path& folder) : _state(folder / "cloud-sign-in.json") {}

  std::string UserId() const override { return _state.GetText("UserId"); }
  Task<> SignIn(std::string token) override;
  void SignOut() override;

 private:
  Task<> SetUser(std::string id);

  Preferences _state;
};

}  // namespace engine
