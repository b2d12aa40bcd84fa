/*
 * Passes requests to the platform and hands its answers to the callback kept for that kind of
 * request. The callback is stored before asking, because the AskTo methods here answer with an
 * error while the request is still running. A new request replaces the callback of one of its kind
 * that is still waiting.
 */
#include "backend/login/GameCenterBehaviour.h"

#include <fmt/format.h>

#include "backend/login/GameCenter.h"
#include "framework/logging/Log.h"

namespace {

// Has the "code;text" form that GKError reads, so the callback gets the code -1000 and the rest as
// the reason.
constexpr const char* NotSupported = "-1000;Not supported on this platform!";

void AnswerOnce(GameCenterBehaviour::Callback& kept, bool success, const std::string& data, std::int32_t code = 0) {
  // The slot is emptied before the call: a callback that asks again stores its successor there,
  // and clearing it afterwards would erase that one.
  std::exchange(kept, nullptr)(success, data, code);
}

}  // namespace

void GameCenterBehaviour::Authenticate(bool silent, Callback callback) {
  _authCallback = std::move(callback);
  AskToAuthenticate(silent);
}

void GameCenterBehaviour::GenerateIdentity(Callback callback) {
  _identityCallback = std::move(callback);
  AskForIdentity();
}

void GameCenterBehaviour::AskToAuthenticate(bool) { OnAuthenticateError(NotSupported); }
void GameCenterBehaviour::AskForIdentity() { OnGenerateIdentityError(NotSupported); }

void GameCenterBehaviour::OnAuthenticateSuccess(const std::string& message) {
  Log::Debug("OnAuthenticateSuccess " + message);
  AnswerOnce(_authCallback, true, message);
}

void GameCenterBehaviour::OnAuthenticateError(const std::string& message) {
  // The message must begin with a number; otherwise this throws and the callback stays unanswered.
  const GameCenter::GKError error(message);
  Log::Debug(fmt::format("OnAuthenticateError {} {}", error.Code, error.Error));
  AnswerOnce(_authCallback, false, error.Error, error.Code);
}

// An identity lets the player in: it is never logged.

void GameCenterBehaviour::OnGenerateIdentitySuccess(const std::string& message) {
  Log::Debug("OnGenerateIdentitySuccess ");
  // The hash is made before the callback is taken out, so when a part is missing and it throws,
  // the callback is still kept.
  AnswerOnce(_identityCallback, true, GameCenter::GenerateHash(message));
}

void GameCenterBehaviour::OnGenerateOldIdentitySuccess(const std::string& message) {
  Log::Debug("OnGenerateOldIdentitySuccess ");
  // Shares the callback with the newer identity; the caller is not told which of the two layouts
  // the text holds.
  AnswerOnce(_identityCallback, true, GameCenter::GenerateOldHash(message));
}

void GameCenterBehaviour::OnGenerateIdentityError(const std::string& message) {
  const GameCenter::GKError error(message);
  Log::Debug(fmt::format("OnGenerateIdentityError {} {}", error.Code, error.Error));
  AnswerOnce(_identityCallback, false, error.Error, error.Code);
}
