#pragma once
#include <string>

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

/// The door to the other mobile platform's games service. On this platform every request fails at once.
class GameCenterBehaviour : public engine::Component {
 public:
  /// Whether it went well; the answer, or the reason; the error's code.
  using Callback = engine::Delegate<bool, const std::string&, std::int32_t>;

  static inline engine::Ref<GameCenterBehaviour> Instance;

  void Awake() override { Instance = this; }
  void Authenticate(bool silent, Callback callback);
  void GenerateIdentity(Callback callback);

  // What the platform answers.
  void OnAuthenticateSuccess(const std::string& message);
  void OnAuthenticateError(const std::string& message);
  void OnGenerateIdentitySuccess(const std::string& message);
  void OnGenerateOldIdentitySuccess(const std::string& message);
  void OnGenerateIdentityError(const std::string& message);

 protected:
  /// The calls into the platform; their answers come through the methods above.
  virtual void AskToAuthenticate(bool silent);
  virtual void AskForIdentity();

 private:
  Callback _authCallback;
  Callback _identityCallback;

  BOOST_DESCRIBE_CLASS(GameCenterBehaviour, (), (), (), ())
};
