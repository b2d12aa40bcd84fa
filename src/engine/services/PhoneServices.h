#pragma once
#include <memory>

#include "engine/services/AdvertisingId.h"
#include "engine/services/Analytics.h"
#include "engine/services/CloudSignIn.h"
#include "engine/services/CrashReports.h"
#include "engine/services/DocumentStore.h"
#include "engine/services/GamesSignIn.h"
#include "engine/services/InstallAttribution.h"
#include "engine/services/LocalNotifications.h"
#include "engine/services/PushMessages.h"
#include "engine/services/RealtimeStore.h"
#include "engine/services/RewardedAds.h"
#include "engine/services/ShareSheet.h"
#include "engine/services/SocialNetwork.h"
#include "engine/services/TrackingConsent.h"

namespace engine {

/// What a phone offers beside the game engine; none of it is ever empty. Every notice comes on the main thread, after
/// the call that caused it. Tests may put their own in place, or call the listeners themselves.
struct PhoneServices {
  /// Local stand-ins, which keep what they know in the data folder under "phone".
  PhoneServices();

  std::unique_ptr<CloudSignIn> Cloud;
  std::unique_ptr<RealtimeStore> Realtime;
  std::unique_ptr<DocumentStore> Documents;
  std::unique_ptr<PushMessages> Push;
  std::unique_ptr<CrashReports> Crashes;
  std::unique_ptr<engine::Analytics> Analytics;
  std::unique_ptr<InstallAttribution> Attribution;
  std::unique_ptr<RewardedAds> Ads;
  std::unique_ptr<GamesSignIn> Games;
  std::unique_ptr<engine::AdvertisingId> AdvertisingId;
  std::unique_ptr<TrackingConsent> Tracking;
  std::unique_ptr<LocalNotifications> Notifications;
  std::unique_ptr<ShareSheet> Sharing;
  std::unique_ptr<SocialNetwork> Social;
};

}  // namespace engine
