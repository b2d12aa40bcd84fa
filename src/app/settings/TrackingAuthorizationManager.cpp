/*
 * Asks for consent to tracking where a request is due, and reports both the question and the
 * answer as events. The callback runs after the answer has been reported, or at once and without
 * any event when there is nothing to ask.
 */
#include "app/settings/TrackingAuthorizationManager.h"

#include "app/presentation/PresentationContext.h"
#include "backend/ads/AdvertisingIdentifierManager.h"
#include "backend/tracking/EventTracking.h"
#include "engine/device/Device.h"

void TrackingAuthorizationManager::CheckTrackingAuthorization(engine::Delegate<> callback) {
  if (!AdvertisingIdentifierManager::ShouldRequestTrackingAuthorization()) {
    callback();
    return;
  }
  const std::string deviceId = engine::Engine::Get().GetDevice().Id();
  Context().EventTracking().SendDwhTrackingEvent(TrackingAuthorizationEvent::PresentedAction, deviceId);
  // Device id and callback are captured by copy, since the answer can come after this method has
  // returned.
  engine::Delegate<TrackingAuthorizationStatus> answered = [=, this](TrackingAuthorizationStatus status) {
    std::string name(reflect::TypeOf<TrackingAuthorizationStatus>().NameOf(static_cast<std::int64_t>(status)));
    for (char& letter : name) letter = static_cast<char>(std::tolower(letter));
    Context().EventTracking().SendDwhTrackingEvent(name, deviceId);
    callback();
  };
  AdvertisingIdentifierManager::RequestTrackingAuthorization(std::move(answered).OwnedBy(this));
}
