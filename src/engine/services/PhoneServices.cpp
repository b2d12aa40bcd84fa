/*
 * Fills each service pointer with its local implementation, handing the "phone" folder to several
 * of them.
 */
#include "engine/services/PhoneServices.h"

#include "engine/services/local/LocalCloudSignIn.h"
#include "engine/services/local/LocalGamesSignIn.h"
#include "engine/services/local/LocalNotificationList.h"
#include "engine/services/local/LocalRealtimeStore.h"
#include "engine/services/local/LocalRewardedAds.h"
#include "engine/services/local/SmallServices.h"

namespace engine {

PhoneServices::PhoneServices() {
  const std::filesystem::path folder = Engine::Get().Options().DataFolder / "phone";
  // Held as its concrete type until the ads have been made from it; the Documents member knows it
  // only through the interface. Moving the unique_ptr leaves the store at its address, so
  // references to it stay good.
  auto documents = std::make_unique<LocalDocumentStore>(folder);
  Cloud = std::make_unique<LocalCloudSignIn>(folder);
  // Cloud is dereferenced here and so must be filled first.
  Ads = std::make_unique<LocalRewardedAds>(*Cloud, *documents);
  Documents = std::move(documents);
  Realtime = std::make_unique<LocalRealtimeStore>(folder);
  Push = std::make_unique<LocalPushMessages>();
  Crashes = std::make_unique<LocalCrashReports>();
  Analytics = std::make_unique<LocalAnalytics>();
  Attribution = std::make_unique<LocalInstallAttribution>(folder);
  Games = std::make_unique<LocalGamesSignIn>(folder);
  AdvertisingId = std::make_unique<LocalAdvertisingId>();
  Tracking = std::make_unique<LocalTrackingConsent>();
  Notifications = std::make_unique<LocalNotificationList>(folder);
  Sharing = std::make_unique<LocalShareSheet>();
  Social = std::make_unique<LocalSocialNetwork>();
}

}  // namespace engine
