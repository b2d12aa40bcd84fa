/*
 * Keeps the cloud user id in step with the phone's sign-in service and announces a new user as an
 * event. SignIn and SignOut only ask the service; the id itself changes in AuthStateChanged, which
 * runs on the service's UserChanged.
 */
#include "backend/cloud/VornethCloudAuth.h"

#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "framework/logging/Log.h"

namespace {

constexpr const char* Tag = "Cloud";

engine::CloudSignIn& Service() { return *engine::Engine::Get().GetPhone().Cloud; }

}  // namespace

VornethCloudAuth::VornethCloudAuth(engine::Ref<EventAggregator> events) : _events(std::move(events)) {
  Log::Debug("Setting up the cloud sign-in", Tag);
  Service().UserChanged.Add(engine::Bind<&VornethCloudAuth::AuthStateChanged>(this));
  // A user may be signed in already, with no change left to hear of, so the state is read once
  // here.
  AuthStateChanged();
}

engine::Task<> VornethCloudAuth::SignIn(std::string token) {
  try {
    const engine::Task<> signingIn = Service().SignIn(std::move(token));
    co_await signingIn;
    Log::Debug("The cloud user is " + Service().UserId(), Tag);
  } catch (const engine::TaskCancelled&) {
    Log::Warning("The cloud sign-in was cancelled", Tag);
  } catch (const std::exception& failure) {
    Log::Error(std::string("The cloud sign-in failed: ") + failure.what(), Tag);
  }
}

void VornethCloudAuth::SignOut() { Service().SignOut(); }

void VornethCloudAuth::AuthStateChanged() {
  // The new id is stored before the comparison, so a repeated notice for the same user ends below
  // without a second event.
  const std::string previous = std::exchange(_uid, Service().UserId());
  if (_uid == previous) return;
  if (_uid.empty()) return Log::Debug("Signed out " + previous, Tag);
  Log::Debug("Signed in " + _uid, Tag);
  _events->TriggerAsync(CloudAuthenticatedEvent{});
}
