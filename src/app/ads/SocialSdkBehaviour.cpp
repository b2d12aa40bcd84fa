/*
 * Initialises the social network's SDK if needed and reports an activation, at the start and at
 * each return from a pause. Both ways run the same task without waiting for it, so a failed start
 * is tried again at the next return.
 */
#include "app/ads/SocialSdkBehaviour.h"

#include "engine/services/PhoneServices.h"
#include "engine/window/WindowNotices.h"

namespace {

engine::SocialNetwork& Social() { return *engine::Engine::Get().GetPhone().Social; }

}  // namespace

void SocialSdkBehaviour::Awake() {
  engine::WindowNotices::Get().PauseChanged.Add(engine::Bind<&SocialSdkBehaviour::OnApplicationPause>(this));
  InitSDK().Forget();
}

void SocialSdkBehaviour::OnApplicationPause(bool isPaused) {
  if (!isPaused) InitSDK().Forget();
}

engine::Task<> SocialSdkBehaviour::InitSDK() {
  if (!Social().IsInitialized()) {
    const engine::Task<> starting = Social().Initialize();
    co_await starting;
  }
  // Asked again after the wait, since initialising can end without success; an activation is
  // reported only to a running SDK.
  if (Social().IsInitialized()) {
    Social().ReportActivation();
  } else {
    Log::Debug("The social SDK failed to initialise");
  }
}
