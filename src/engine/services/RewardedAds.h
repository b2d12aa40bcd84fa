#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Listeners.h"

namespace engine {

struct AdSettings {
  std::string Key;
  std::string UserId;
  std::string Segment;
  bool HasConsent = false;
};

struct AdQualitySettings {
  std::string Key;
  std::string UserId;
  bool IsTest = false;
  std::int32_t LogLevel = 1;
  bool HasConsent = false;
};

/// One showing of an advertisement, as its network reports it.
struct AdImpression {
  std::string Network;
  std::string Unit;
  std::string Instance;
  std::optional<double> Revenue;
};

/// Videos and offers that the player gets something for.
class RewardedAds : public Lived {
 public:
  virtual void Start(AdSettings settings) = 0;
  virtual void StartQuality(AdQualitySettings settings) = 0;
  /// Follows the application's pauses.
  virtual void SetPaused(bool paused) = 0;

  virtual bool IsVideoAvailable() const = 0;
  virtual void ShowVideo(std::string placement) = 0;
  Listeners<bool> VideoAvailabilityChanged;
  Listeners<> VideoOpened;
  Listeners<const std::string& /*placement*/> VideoRewarded;
  Listeners<> VideoClosed;
  Listeners<std::int32_t /*code*/, const std::string& /*reason*/> VideoFailed;
  Listeners<const AdImpression&> ImpressionReported;

  /// Rewards for offers come as documents of the cloud. A promotion multiplies them.
  virtual bool IsOfferWallAvailable() const = 0;
  virtual void ShowOfferWall(std::string placement, float multiplier) = 0;
  Listeners<> OfferWallOpened;
  Listeners<std::int32_t /*credits*/> OfferWallCredited;
  Listeners<> OfferWallClosed;
  Listeners<std::int32_t /*code*/, const std::string& /*reason*/> OfferWallFailed;
};

}  // namespace engine
