/*
 * Ties scene behaviours to the phone's services: one ticks the cloud services, one starts the
 * social SDK and reports activations, and one passes attribution results to event tracking. The
 * attribution behaviour only registers itself in Awake, because its start needs the player id that
 * Init receives.
 */
#include "app/main/ServiceBehaviours.h"

#include "app/main/MainContext.h"
#include "app/managers/CloudServicesManager.h"
#include "engine/services/PhoneServices.h"
#include "engine/window/WindowNotices.h"

namespace {

engine::PhoneServices& Phone() { return engine::Engine::Get().GetPhone(); }

}  // namespace

void CloudServicesManagerBehaviour::Update() {
  constexpr std::int32_t FramesBetweenTicks = 37;
  // Lets through frames 0, 37, 74 and so on; at 60 frames a second that is a tick about every 0.6
  // seconds.
  if (engine::Time::FrameCount() % FramesBetweenTicks != 0) return;
  if (CloudServicesManager::Of(*Context()).IsCloudReady()) CloudServicesManager::Of(*Context()).Tick();
}

void SocialSdkBehaviour::Awake() {
  engine::WindowNotices::Get().PauseChanged.Add(engine::Bind<&SocialSdkBehaviour::OnApplicationPause>(this));
  InitSDK().Forget();
}

void SocialSdkBehaviour::OnApplicationPause(bool isPaused) {
  // Each return from a pause goes through the whole of InitSDK, which reports another activation
  // and also tries again if the earlier start failed.
  if (!isPaused) InitSDK().Forget();
}

engine::Task<> SocialSdkBehaviour::InitSDK() {
  if (!Phone().Social->IsInitialized()) {
    const engine::Task<> starting = Phone().Social->Initialize();
    co_await starting;
  }
  // Asks again after the wait, because a finished Initialize does not by itself mean that the SDK
  // is ready.
  if (Phone().Social->IsInitialized()) {
    Phone().Social->ReportActivation();
  } else {
    Log::Debug("The social SDK failed to initialise");
  }
}

void AttributionCallbacksBehaviour::Awake() {
  VornethBehavior<MainContext>::Context()->AttributionService.RegisterBehaviour(this);
}

void AttributionCallbacksBehaviour::Init(const std::string& playerId) {
  // The callback is set before Start, so that data arriving early still finds its receiver.
  Phone().Attribution->ConversionDataReceived.Set(engine::Bind<&AttributionCallbacksBehaviour::OnConversionData>(this));
  Phone().Attribution->Start(playerId);
  Context()->EventTracking().SendAttributionIdEvent({Phone().Attribution->Id(), {}});
}

void AttributionCallbacksBehaviour::OnConversionData(const std::string& json) {
  Context()->EventTracking().SendAttributionEvent({Phone().Attribution->Id(), json});
}
