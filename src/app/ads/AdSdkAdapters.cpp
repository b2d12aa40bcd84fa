/*
 * Stands between the phone's ads and the game: it passes requests on, tracks each state, and hands
 * outcomes back through the enqueue function, so that the caller's code does not run inside the ad
 * service's own callback. The video adapter serves many requests, one at a time, and remembers the
 * current one in _video. The offer wall adapter serves a single placement, and ends its life once
 * credits arrive or showing fails.
 */
#include "app/ads/AdSdkAdapters.h"

#include <fmt/format.h>

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "engine/services/PhoneServices.h"

namespace {

constexpr double SecondsBetweenVideos = 30;

engine::RewardedAds& Ads() { return *engine::Engine::Get().GetPhone().Ads; }

}  // namespace

AdSdkRewardedVideoAdapter::AdSdkRewardedVideoAdapter(PresentationContext& context, AdInvoker enqueue)
    : _context(context), _enqueue(std::move(enqueue)) {
  Ads().VideoAvailabilityChanged.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnAvailabilityChanged>(this));
  Ads().VideoOpened.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnOpened>(this));
  Ads().VideoRewarded.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnRewarded>(this));
  Ads().VideoClosed.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnClosed>(this));
  Ads().VideoFailed.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnShowFailed>(this));
}

void AdSdkRewardedVideoAdapter::ShowRewardedVideo(Request request) {
  const DateTime now = _context.ServerTime();
  // Refused at once, past the queue and untracked. After a request at 12:00:00, one at 12:00:29 is
  // too soon and one at 12:00:30 is let through.
  if (NextAdAvailable > now) {
    request.Failed("Too soon!");
    return;
  }
  // The pause begins with the request, whether or not there is a video to show.
  // OnAvailabilityChanged ends it early when one arrives.
  NextAdAvailable = now.AddSeconds(SecondsBetweenVideos);
  TrackVideoEvents(request.Placement, "Requested");
  if (Ads().IsVideoAvailable()) {
    // Has to be stored before ShowVideo, because the handlers below know the request only from
    // _video. The mark is cleared with it, so that a reward left from an earlier video cannot
    // count for this one.
    _video = std::move(request);
    _isRewarded = false;
    return Ads().ShowVideo(_video.Placement);
  }
  Log::Warning("Video reward '" + request.Placement + "' not available.");
  // The request decides whether a missing video is rewarded all the same. Only if it does not list
  // this code does it fail.
  if (!TryFakeReward(request, FakeRewardNotAvailable)) Fail(request, 0, "Not available yet!");
}

void AdSdkRewardedVideoAdapter::OnAvailabilityChanged(bool isAvailable) {
  // The earliest possible time lies before any server time, so the next request passes the check.
  if (isAvailable) NextAdAvailable = DateTime::MinValue();
}

void AdSdkRewardedVideoAdapter::OnOpened() { TrackVideoEvents(_video.Placement, "Opened"); }

void AdSdkRewardedVideoAdapter::OnRewarded(const std::string& placementName) {
  TrackVideoEvents(_video.Placement, "Rewarded");
  // Only noted here; the caller hears of it in OnClosed, when the video no longer covers the game.
  _isRewarded = true;
  Log::Debug("Video reward '" + _video.Placement + "' succeeded: " + placementName);
}

void AdSdkRewardedVideoAdapter::OnClosed() {
  TrackVideoEvents(_video.Placement, "Closed");
  // The exchange reads and clears the mark in one step, so another close gives no second reward.
  // The callback is copied, as _video may hold the next request by the time the queue runs.
  if (std::exchange(_isRewarded, false)) _enqueue([rewarded = _video.Rewarded] { rewarded(true); });
}

void AdSdkRewardedVideoAdapter::OnShowFailed(std::int32_t code, const std::string& description) {
  const bool isRewarded = TryFakeReward(_video, code);
  if (!isRewarded) Fail(_video, code, description);
  Log::Warning(fmt::format("Video reward '{}' failed{}: {} code: {}", _video.Placement,
                           isRewarded ? " (fake rewarded)" : "", description, code));
}

bool AdSdkRewardedVideoAdapter::TryFakeReward(const Request& request, std::int32_t code) {
  // Each request lists the error codes for which the player is rewarded without having seen a
  // video; an empty list means none.
  if (std::ranges::count(request.FakeRewardErrorCodes, code) == 0) return false;
  TrackVideoEvents(request.Placement, "Fake_Rewarded", code);
  // False tells the caller that the reward was not earned by watching; OnClosed passes true.
  _enqueue([rewarded = request.Rewarded] { rewarded(false); });
  return true;
}

void AdSdkRewardedVideoAdapter::Fail(const Request& request, std::int32_t code, const std::string& reason) {
  TrackVideoEvents(request.Placement, "Failed", code);
  // Both the callback and the reason are copied, because the request and the text may be gone when
  // the queue gets to them.
  _enqueue([failed = request.Failed, reason] { failed(reason); });
}

void AdSdkRewardedVideoAdapter::TrackVideoEvents(const std::string& placement, const std::string& action,
                                                 std::int32_t errorCode) {
  // An event without a placement could not be assigned to anything, so it is only logged.
  if (placement.empty()) {
    return Log::Error(fmt::format("Placement is empty! Not sending event. action={} errorCode={}", action, errorCode));
  }
  _context.EventTracking().SendVideoAdStateEvent({placement, action, errorCode});
}

AdSdkOfferWallAdapter::AdSdkOfferWallAdapter(std::string placement, AdInvoker enqueue, EventCallback track,
                                             engine::Delegate<std::int32_t> credited, AdFailedCallback failed)
    : _placement(std::move(placement)),
      _enqueue(std::move(enqueue)),
      _track(std::move(track)),
      _credited(std::move(credited)),
      _failed(std::move(failed)) {
  // The request is tracked directly, while the later states go through the queue in Track.
  _track(OfferWallStateEvent::RequestedAction, 0);
  Ads().OfferWallOpened.Add(engine::Bind<&AdSdkOfferWallAdapter::OnOpened>(this));
  Ads().OfferWallClosed.Add(engine::Bind<&AdSdkOfferWallAdapter::OnClosed>(this));
  Ads().OfferWallCredited.Add(engine::Bind<&AdSdkOfferWallAdapter::OnCredited>(this));
  Ads().OfferWallFailed.Add(engine::Bind<&AdSdkOfferWallAdapter::OnShowFailed>(this));
}

void AdSdkOfferWallAdapter::OnOpened() { Track(OfferWallStateEvent::OpenedAction); }
// Closing is only tracked and does not end the adapter's life, so credits that arrive afterwards
// are still heard.
void AdSdkOfferWallAdapter::OnClosed() { Track(OfferWallStateEvent::ClosedAction); }

void AdSdkOfferWallAdapter::OnCredited(std::int32_t credits) {
  Track(OfferWallStateEvent::RewardedAction);
  // The callback and the credits are copied into the queue, so they can be delivered although the
  // adapter ends its life below.
  _enqueue([credited = _credited, credits] { credited(credits); });
  Log::Debug(fmt::format("Offer wall '{}' credits received: {}", _placement, credits));
  EndLife();  // it hears no more
}

void AdSdkOfferWallAdapter::OnShowFailed(std::int32_t code, const std::string& description) {
  Track(OfferWallStateEvent::FailedAction, code);
  _enqueue([failed = _failed, description] { failed(description); });
  Log::Warning(fmt::format("Offer wall '{}' failed: {} code: {}", _placement, description, code));
  // Stays last, since the lines above still use the adapter's members.
  EndLife();
}

void AdSdkOfferWallAdapter::Track(const char* action, std::int32_t errorCode) {
  // Holds a copy of _track instead of the adapter, which may have ended by the time the queue
  // runs. The action is kept as a bare pointer, so it has to be a text that lasts, such as the
  // constants passed here.
  _enqueue([track = _track, action, errorCode] { track(action, errorCode); });
}
