#pragma once
#include "app/ads/IOfferWallProvider.h"
#include "engine/time/DateTime.h"

struct VideoRewardDefinition;

/// Runs a callback in the next frame, outside the advertising service's own calls.
using AdInvoker = engine::Delegate<engine::Delegate<>>;

/// Rewarded videos and the offer wall, whichever service shows them.
class IAdManager {
 public:
  /// True after a video; false when the reward is given although none could be shown.
  using RewardedCallback = engine::Delegate<bool>;

  virtual ~IAdManager() = default;
  /// Starts the service for the player. Results reach their callers through `enqueue`.
  virtual void Init(AdInvoker enqueue) = 0;
  virtual void OnApplicationPause(bool isPaused) = 0;

  virtual bool IsRewardedVideoAvailable() const = 0;
  /// Requests before this server time fail.
  virtual DateTime NextAdAvailable() const = 0;
  /// A video that the player closes early calls neither callback.
  virtual void ShowRewardedVideo(const VideoRewardDefinition& video, RewardedCallback rewarded,
                                 AdFailedCallback failed) = 0;
  virtual void ShowRewardedVideo(const std::string& placement, RewardedCallback rewarded, AdFailedCallback failed) = 0;

  virtual bool IsOfferWallAvailable() const = 0;
  virtual void ShowOfferWall(const std::string& placement, engine::Delegate<std::int32_t> credited,
                             AdFailedCallback failed) = 0;
};
