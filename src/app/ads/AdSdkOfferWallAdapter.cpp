/*
 * Turns the service's offer wall events into tracking calls and into the caller's callbacks. The
 * constructor reports the request and starts to listen; opening and closing are only tracked,
 * while a credit or a failure also calls back and ends the adapter's life. What follows from an
 * event goes through `_enqueue`, tracking first and then the callback.
 */
#include "app/ads/AdSdkOfferWallAdapter.h"

#include <fmt/format.h>

#include "app/ads/AdService.h"
#include "backend/tracking/TrackingEvents.h"
#include "framework/logging/Log.h"

AdSdkOfferWallAdapter::AdSdkOfferWallAdapter(std::string placement, AdInvoker enqueue, EventCallback track,
                                             engine::Delegate<std::int32_t> credited, AdFailedCallback failed)
    : _placement(std::move(placement)),
      _enqueue(std::move(enqueue)),
      _track(std::move(track)),
      _credited(std::move(credited)),
      _failed(std::move(failed)) {
  // Called directly, since this runs inside the game's own call and not inside an event of the
  // service.
  _track(OfferWallStateEvent::RequestedAction, 0);
  AdService().OfferWallOpened.Add(engine::Bind<&AdSdkOfferWallAdapter::OnOpened>(this));
  AdService().OfferWallClosed.Add(engine::Bind<&AdSdkOfferWallAdapter::OnClosed>(this));
  AdService().OfferWallCredited.Add(engine::Bind<&AdSdkOfferWallAdapter::OnCredited>(this));
  AdService().OfferWallFailed.Add(engine::Bind<&AdSdkOfferWallAdapter::OnShowFailed>(this));
}

void AdSdkOfferWallAdapter::OnOpened() { Track(OfferWallStateEvent::OpenedAction); }
// Closing does not end the adapter's life, so a credit that arrives after the closing is still
// heard.
void AdSdkOfferWallAdapter::OnClosed() { Track(OfferWallStateEvent::ClosedAction); }

void AdSdkOfferWallAdapter::OnCredited(std::int32_t credits) {
  Track(OfferWallStateEvent::RewardedAction);
  // The delegate is copied into the callback, so it can run even if another wall has replaced this
  // adapter by then.
  _enqueue([credited = _credited, credits] { credited(credits); });
  Log::Debug(fmt::format("Offer wall '{}' credits received: {}", _placement, credits));
  EndLife();  // it hears no more
}

void AdSdkOfferWallAdapter::OnShowFailed(std::int32_t code, const std::string& description) {
  Track(OfferWallStateEvent::FailedAction, code);
  _enqueue([failed = _failed, description] { failed(description); });
  Log::Warning(fmt::format("Offer wall '{}' failed: {} code: {}", _placement, description, code));
  EndLife();
}

void AdSdkOfferWallAdapter::Track(const char* action, std::int32_t errorCode) {
  // Only the pointer of `action` is captured, so its text must live until the queue runs;
  // constants do, a temporary string would not.
  _enqueue([track = _track, action, errorCode] { track(action, errorCode); });
}
