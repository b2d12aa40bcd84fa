/*
 * Takes one video request at a time through the service and ends it in a reward, a fake reward, a
 * failure or, if the player leaves early, in silence. A request is stored in `_video` before the
 * show, and the service's events then read it from there. Rewards and later failures are queued,
 * and End is queued after them, so IsBusy stays true until they have run. Successive requests are
 * kept apart by a waiting time that new availability cancels.
 */
#include "app/ads/AdSdkRewardedVideoAdapter.h"

#include <fmt/format.h>

#include "app/ads/AdService.h"
#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"

namespace {

constexpr double SecondsBetweenVideos = 30;

}  // namespace

AdSdkRewardedVideoAdapter::AdSdkRewardedVideoAdapter(PresentationContext& context, AdInvoker enqueue)
    : _context(context), _enqueue(std::move(enqueue)) {
  AdService().VideoAvailabilityChanged.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnAvailabilityChanged>(this));
  AdService().VideoOpened.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnOpened>(this));
  AdService().VideoRewarded.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnRewarded>(this));
  AdService().VideoClosed.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnClosed>(this));
  AdService().VideoFailed.Add(engine::Bind<&AdSdkRewardedVideoAdapter::OnShowFailed>(this));
}

// A request at 12:00:00 sets the next time to 12:00:30; one at 12:00:29 fails at once and
// untracked, one at 12:00:30 passes. The wait starts before availability is checked, so a request
// that finds no video counts too.
void AdSdkRewardedVideoAdapter::ShowRewardedVideo(Request request) {
  const DateTime now = _context.ServerTime();
  if (NextAdAvailable > now) {
    request.Failed("Too soon!");
    return;
  }
  NextAdAvailable = now.AddSeconds(SecondsBetweenVideos);
  TrackVideoEvents(request.Placement, "Requested");
  if (AdService().IsVideoAvailable()) {
    // Stored before ShowVideo, because the events read `_video`. The request is moved from here,
    // so the placement comes from the stored copy.
    _video = std::move(request);
    _isRewarded = false;
    _isBusy = true;
    return AdService().ShowVideo(_video.Placement);
  }
  Log::Warning("Video reward '" + request.Placement + "' not available.");
  // The fake reward is looked up under 5000, but if that is not listed the failure is tracked with
  // code 0.
  if (!TryFakeReward(request, FakeRewardNotAvailable)) Fail(request, 0, "Not available yet!");
}

// A video that becomes available lifts the wait at once; one that becomes unavailable leaves it
// running.
void AdSdkRewardedVideoAdapter::OnAvailabilityChanged(bool isAvailable) {
  if (isAvailable) NextAdAvailable = DateTime::MinValue();
}

void AdSdkRewardedVideoAdapter::OnOpened() { TrackVideoEvents(_video.Placement, "Opened"); }

// Only notes the reward; it is paid in OnClosed, when the player is back in the game.
void AdSdkRewardedVideoAdapter::OnRewarded(const std::string& placementName) {
  TrackVideoEvents(_video.Placement, "Rewarded");
  _isRewarded = true;
  Log::Debug("Video reward '" + _video.Placement + "' succeeded: " + placementName);
}

void AdSdkRewardedVideoAdapter::OnClosed() {
  TrackVideoEvents(_video.Placement, "Closed");
  // The exchange clears the flag while reading it, so one reward is paid once. If OnRewarded has
  // not come before, neither callback runs.
  if (std::exchange(_isRewarded, false)) _enqueue([rewarded = _video.Rewarded] { rewarded(true); });
  _enqueue(engine::Bind<&AdSdkRewardedVideoAdapter::End>(this));
}

void AdSdkRewardedVideoAdapter::OnShowFailed(std::int32_t code, const std::string& description) {
  const bool isRewarded = TryFakeReward(_video, code);
  if (!isRewarded) Fail(_video, code, description);
  // Queued after the reward or failure, so `_isBusy` drops only when that callback has run.
  _enqueue(engine::Bind<&AdSdkRewardedVideoAdapter::End>(this));
  Log::Warning(fmt::format("Video reward '{}' failed{}: {} code: {}", _video.Placement,
                           isRewarded ? " (fake rewarded)" : "", description, code));
}

// With the codes {5000, 509}, error 509 pays and returns true, while 510 returns false and leaves
// the failure to the caller. The reward gets false, which tells its receiver that no video was
// completed.
bool AdSdkRewardedVideoAdapter::TryFakeReward(const Request& request, std::int32_t code) {
  if (std::ranges::count(request.FakeRewardErrorCodes, code) == 0) return false;
  TrackVideoEvents(request.Placement, "Fake_Rewarded", code);
  _enqueue([rewarded = request.Rewarded] { rewarded(false); });
  return true;
}

void AdSdkRewardedVideoAdapter::Fail(const Request& request, std::int32_t code, const std::string& reason) {
  TrackVideoEvents(request.Placement, "Failed", code);
  // The reason is copied, because the service's string may be gone when the queue runs.
  _enqueue([failed = request.Failed, reason] { failed(reason); });
}

void AdSdkRewardedVideoAdapter::TrackVideoEvents(const std::string& placement, const std::string& action,
                                                 std::int32_t errorCode) {
  // Only the event is dropped; the video itself goes on.
  if (placement.empty()) {
    return Log::Error(fmt::format("Placement is empty! Not sending event. action={} errorCode={}", action, errorCode));
  }
  _context.EventTracking().SendVideoAdStateEvent({placement, action, errorCode});
}
