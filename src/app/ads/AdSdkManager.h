/*
 * Declares the one object behind two interfaces: the game asks for videos and walls through
 * IAdManager, while OfferWallManager sees it as an IOfferWallProvider. Both ways to a wall end in
 * ShowOfferWall. The video state comes from the adapter, which exists between Init and Dispose, so
 * the inline getters test for it first.
 */
#pragma once
#include <memory>

#include "app/ads/AdSdkOfferWallAdapter.h"
#include "app/ads/AdSdkRewardedVideoAdapter.h"
#include "app/presentation/Manager.h"

namespace engine {
struct AdImpression;
}

/// Rewarded videos and the offer wall of the advertising service.
class AdSdkManager final : public Manager, public IAdManager, public IOfferWallProvider {
 public:
  using Manager::Init;
  using Manager::Manager;

  /// For developers: every video fails at once.
  bool AlwaysFailAd = false;

  void Init(AdInvoker enqueue) override;
  void Dispose() override;
  void OnApplicationPause(bool isPaused) override;

  bool IsRewardedVideoAvailable() const override;
  /// The player watches one, or is about to get its reward.
  bool IsVideoOpen() const { return _video && _video->IsBusy(); }
  // Without an adapter the minimum means that there is no wait, not that a video is ready;
  // IsRewardedVideoAvailable tells that.
  DateTime NextAdAvailable() const override { return _video ? _video->NextAdAvailable : DateTime::MinValue(); }
  void ShowRewardedVideo(const VideoRewardDefinition& video, RewardedCallback rewarded,
                         AdFailedCallback failed = {}) override;
  void ShowRewardedVideo(const std::string& placement, RewardedCallback rewarded,
                         AdFailedCallback failed = {}) override;

  bool IsOfferWallAvailable() const override;
  void ShowOfferWall(const std::string& placement, engine::Delegate<std::int32_t> credited,
                     AdFailedCallback failed) override;
  // Has the same text as OfferWallManager::DefinitionPlacement, by which the promotions are found.
  std::string GetDefaultPlacement() const override { return "DefaultOfferWall"; }
  // Availability is known for the service as a whole, so the placement makes no difference.
  bool IsAvailable(const std::string&) const override { return IsOfferWallAvailable(); }
  // Hands in an empty credit delegate, so this caller can learn of a failure but not of credits.
  void ShowOfferWallPlacement(const std::string& placement, AdFailedCallback failed) override {
    ShowOfferWall(placement, {}, std::move(failed));
  }

 private:
  void ShowRewardedVideoInternal(AdSdkRewardedVideoAdapter::Request request);
  void MuteUnderOverlays();
  void StartAdQuality(const std::string& key, const std::string& playerId);
  void HandleAdOverlayOpenedEvent() { SetMute(true); }
  void HandleAdOverlayClosedEvent() { SetMute(false); }
  void SetMute(bool isMuted);
  void SendAdSdkImpression(const engine::AdImpression& impression);

  // Set by Init and copied into each adapter, so it must be there before the first wall or video.
  AdInvoker _enqueue;
  std::unique_ptr<AdSdkRewardedVideoAdapter> _video;
  // Empty until the first wall is shown. It keeps the last adapter, even one that has ended its
  // life, until the next wall or Dispose.
  std::unique_ptr<AdSdkOfferWallAdapter> _offerWall;
};
