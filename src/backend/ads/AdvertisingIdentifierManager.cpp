/*
 * Requests the advertising id from the phone services in a coroutine that nobody awaits, and
 * passes the answer to the callback. The coroutine owns the callback, which therefore outlasts the
 * caller.
 */
#include "backend/ads/AdvertisingIdentifierManager.h"

#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"

namespace {

engine::Task<> Ask(AdvertisingIdentifierManager::AdvertisingIdentifierCallback callback) {
  const engine::Task<engine::AdvertisingId::Answer> asking = engine::Engine::Get().GetPhone().AdvertisingId->Request();
  const engine::AdvertisingId::Answer answer = co_await asking;
  // The service reports a limit, the callback expects a permission, hence the negation.
  callback(answer.Id, !answer.IsLimited, TrackingAuthorizationStatus::NotSupported, answer.Error);
}

}  // namespace

void AdvertisingIdentifierManager::GetAdvertisingIdentifier(AdvertisingIdentifierCallback callback) {
  Ask(std::move(callback)).Forget();
}
