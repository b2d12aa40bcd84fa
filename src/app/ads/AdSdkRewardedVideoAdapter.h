#pragma once
#include <vector>

#include "app/ads/IAdManager.h"

class PresentationContext;

/// Follows videos from the request to one result, and reports each step.
class AdSdkRewardedVideoAdapter : public engine::Lived {
 public:
  /// Among the error codes that are rewarded anyway: there is no video.
  static constexpr std::int32_t FakeRewardNotAvailable = 5000;

  struct Request {
    std::string Placement;
    engine::Delegate<bool> Rewarded;
    AdFailedCallback Failed;
    std::vector<std::int32_t> FakeRewardErrorCodes;
  };

  AdSdkRewardedVideoAdapter(PresentationContext& context, AdInvoker enqueue);

  void ShowRewardedVideo(Request request);
  /// From the request until its reward has been handed over.
  bool IsBusy() const { return _isBusy; }
  DateTime NextAdAvailable;

 private:
  void OnAvailabilityChanged(bool isAvailable);
  void OnOpened();
  void OnRewarded(const std::string& placementName);
  void OnClosed();
  void End() { _isBusy = false; }
  void OnShowFailed(std::int32_t code, const std::string& description);
  /// False when this error is not rewarded.
  bool TryFakeReward(const Request& request, std::int32_t code);
  void Fail(const Request& request, std::int32_t code, const std::string& reason);
  void TrackVideoEvents(const std::string& placement, const std::string& action, std::int32_t errorCode = 0);

  PresentationContext& _context;
  AdInvoker _enqueue;
  Request _video;
  bool _isRewarded = false;
  bool _isBusy = false;
};
