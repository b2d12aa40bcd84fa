#pragma once
#include <memory>

#include "app/ads/AdSdkAdapters.h"
#include "app/managers/Manager.h"

namespace engine {
struct AdImpression;
}
struct VideoRewardDefinition;

/// Rewarded videos and the offer wall of the advertising service.
class AdSdkManager : public Manager, public IOfferWallProvider {
 public:
  /// True after a video; false when the reward is given although none could be shown.
  using RewardedCallback = engine::Delegate<bool>;

  using Manager::Init;
  using Manager::Manager;

  /// For developers: every video fails at once.
  bool AlwaysFailAd = false;
  /// Starts the service for the player. Results reach their callers through `enqueue`.
  void Init(AdInvoker enqueue);
  void Dispose() override;
  void OnApplicationPause(bool isPaused);

  bool IsRewardedVideoAvailable() const;
  /// Requests before this server time fail.
  DateTime NextAdAvailable() const { return _video ? _video->NextAdAvailable : DateTime::MinValue(); }
  /// A video that the player closes early calls neither callback.
  void ShowRewardedVideo(const VideoRewardDefinition& video, RewardedCallback rewarded, AdFailedCallback failed = {});
  void ShowRewardedVideo(const std::string& placement, RewardedCallback rewarded, AdFailedCallback failed = {});

  bool IsOfferWallAvailable() const;
  void ShowOfferWall(const std::string& placement, engine::Delegate<std::int32_t> credited, AdFailedCallback failed);
  std::string GetDefaultPlacement() const override { return "DefaultOfferWall"; }
  bool IsAvailable(const std::string&) const override { return IsOfferWallAvailable(); }
  void ShowOfferWallPlacement(const std::string& placement, AdFailedCallback failed) override {
    ShowOfferWall(placement, {}, std::move(failed));
  }

 private:
  void ShowRewardedVideoInternal(AdSdkRewardedVideoAdapter::Request request);
  void StartAdQuality(const std::string& key, const std::string& playerId);
  void HandleAdOverlayOpenedEvent() { SetMute(true); }
  void HandleAdOverlayClosedEvent() { SetMute(false); }
  void SetMute(bool isMuted);
  void SendAdSdkImpression(const engine::AdImpression& impression);

  AdInvoker _enqueue;
  std::unique_ptr<AdSdkRewardedVideoAdapter> _video;
  std::unique_ptr<AdSdkOfferWallAdapter> _offerWall;
};
