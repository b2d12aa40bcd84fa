#pragma once
#include "engine/services/CloudSignIn.h"
#include "engine/services/RewardedAds.h"
#include "engine/services/local/LocalDocumentStore.h"

namespace engine {

/// Covers the screen with a card for the time of a video, and rewards it. Its offer wall grants a few gems to whoever
/// is signed in to the cloud, a few times a day.
class LocalRewardedAds : public RewardedAds {
 public:
  LocalRewardedAds(const CloudSignIn& cloud, LocalDocumentStore& documents) : _cloud(&cloud), _documents(&documents) {}

  void Start(AdSettings settings) override;
  void StartQuality(AdQualitySettings) override {}
  void SetPaused(bool) override {}
  bool IsVideoAvailable() const override { return _isStarted; }
  void ShowVideo(std::string placement) override { PlayVideo(std::move(placement)).Forget(); }
  bool IsOfferWallAvailable() const override { return _isStarted && !NextReward().empty(); }
  void ShowOfferWall(std::string, float multiplier) override { PlayOfferWall(multiplier).Forget(); }

 private:
  Task<> PlayVideo(std::string placement);
  Task<> PlayOfferWall(float multiplier);
  std::string Rewards() const { return "player/" + _cloud->UserId() + "/offer_wall"; }
  /// The document that will hold it; empty when the player has had all of today's.
  std::string NextReward() const;

  Ref<const CloudSignIn> _cloud;
  Ref<LocalDocumentStore> _documents;
  bool _isStarted = false;
};

}  // namespace engine
