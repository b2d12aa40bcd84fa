/*
 * Puts rewarded videos and the offer wall at the game's disposal and ties the advertising service
 * to sound, tracking and analytics. Init has to come first: it keeps the queue for callbacks,
 * creates the video adapter and then starts the service. A video request passes the tracking
 * authorization check and goes to that one long-lived adapter, whereas each offer wall gets a new
 * adapter that replaces the last. Opening or closing either overlay switches the ad mute of music
 * and sounds.
 */
#include "app/ads/AdSdkManager.h"

#include <boost/json.hpp>

#include "app/ads/AdService.h"
#include "app/ads/OfferWallManager.h"
#include "app/audio/MusicManager.h"
#include "app/audio/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/SettingsManager.h"
#include "app/settings/TrackingAuthorizationManager.h"
#include "app/startup/GameApplication.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferWallPromotionDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/player/SegmentationModel.h"
#include "reflect/Json.h"

namespace {

constexpr const char* AdTag = "AdSdkManager";
constexpr const char* SegmentCollection = "ironsource_significant_ecpm_segments";

}  // namespace

void AdSdkManager::Init(AdInvoker enqueue) {
  _enqueue = std::move(enqueue);
  // The adapter adds its listeners in its constructor, so it has to exist before Start, or early
  // availability events could pass unheard.
  _video = std::make_unique<AdSdkRewardedVideoAdapter>(Context(), _enqueue);
  AdService().ImpressionReported.Add(engine::Bind<&AdSdkManager::SendAdSdkImpression>(this));
  const EnvironmentDefinition& environment = GameApplication::Of(Context()).AppConfig.GetCurrentEnv();
  const std::string playerId = Context().GetModel<IPlayerModel>()->Id();
  const auto segment = Context().GetModel<ISegmentationModel>()->GetSegmentNameForCollection(SegmentCollection);
  AdService().Start(
      {.Key = environment.AdSdkKey, .UserId = playerId, .Segment = segment.value_or(""), .HasConsent = true});
  MuteUnderOverlays();
  Log::Debug("The advertising service is initialised", AdTag);
  StartAdQuality(environment.AdQualityKey, playerId);
}

// Videos and the offer wall share one pair of handlers and one mute state, so the latest opened or
// closed event decides.
void AdSdkManager::MuteUnderOverlays() {
  for (engine::Listeners<>* opened : {&AdService().VideoOpened, &AdService().OfferWallOpened}) {
    opened->Add(engine::Bind<&AdSdkManager::HandleAdOverlayOpenedEvent>(this));
  }
  for (engine::Listeners<>* closed : {&AdService().VideoClosed, &AdService().OfferWallClosed}) {
    closed->Add(engine::Bind<&AdSdkManager::HandleAdOverlayClosedEvent>(this));
  }
}

// An exception from the quality service is logged and goes no further, so Init completes without
// it. The log level is 4 in development mode and 1 otherwise.
void AdSdkManager::StartAdQuality(const std::string& key, const std::string& playerId) {
  constexpr std::int32_t ErrorLevel = 1;
  constexpr std::int32_t DebugLevel = 4;
  const bool isTest = Context().SettingsManager->IsDevelopmentMode();
  try {
    AdService().StartQuality({key, playerId, isTest, isTest ? DebugLevel : ErrorLevel, true});
    Log::Debug("The ad quality service is initialised", AdTag);
  } catch (const std::exception& failure) {
    Log::Error(failure.what(), AdTag);
  }
}

// With `_video` empty, IsVideoOpen is false, NextAdAvailable gives the minimum and further video
// requests fail with a reason.
void AdSdkManager::Dispose() {
  _video.reset();
  _offerWall.reset();
}

void AdSdkManager::OnApplicationPause(bool isPaused) { AdService().SetPaused(isPaused); }
bool AdSdkManager::IsRewardedVideoAvailable() const { return AdService().IsVideoAvailable(); }
bool AdSdkManager::IsOfferWallAvailable() const { return AdService().IsOfferWallAvailable(); }

void AdSdkManager::ShowRewardedVideo(const VideoRewardDefinition& video, RewardedCallback rewarded,
                                     AdFailedCallback failed) {
  ShowRewardedVideoInternal({video.Placement, std::move(rewarded), std::move(failed), video.FakeRewardErrorCodes()});
}

// Passes no fake reward codes, so a failure on this path stays a failure; the overload above takes
// the codes from the definition.
void AdSdkManager::ShowRewardedVideo(const std::string& placement, RewardedCallback rewarded, AdFailedCallback failed) {
  ShowRewardedVideoInternal({placement, std::move(rewarded), std::move(failed), {}});
}

void AdSdkManager::ShowRewardedVideoInternal(AdSdkRewardedVideoAdapter::Request request) {
  // The request moves into the callback, and AlwaysFailAd and `_video` are read only when that
  // runs, so they count as they are then. Both failures here call Failed directly, not through
  // `_enqueue`.
  Context().TrackingAuthorizationManager->CheckTrackingAuthorization([this, request = std::move(request)] {
    if (AlwaysFailAd) {
      request.Failed("Test Always Fail Ad!");
    } else if (_video) {
      _video->ShowRewardedVideo(request);
    } else {
      request.Failed("Not available yet!");
    }
  });
}

void AdSdkManager::ShowOfferWall(const std::string& placement, engine::Delegate<std::int32_t> credited,
                                 AdFailedCallback failed) {
  const auto track = [this, placement](const std::string& action, std::int32_t errorCode) {
    Context().EventTracking().SendOfferWallStateEvent({placement, action, errorCode});
  };
  // The new adapter must listen before the wall is shown, or its opening could be missed.
  // Assigning it destroys the previous adapter; callbacks which that one has already queued hold
  // their own copies of the delegates.
  _offerWall = std::make_unique<AdSdkOfferWallAdapter>(placement, _enqueue, track, credited, failed);
  const auto promotion = Context().OfferWallManager->ActivePromotion();
  // Without a running promotion the multiplier is 1, which leaves the credits as they are.
  AdService().ShowOfferWall(placement, promotion ? promotion->PromotionMultiplier : 1);
}

void AdSdkManager::SetMute(bool isMuted) {
  Context().MusicManager->SetAdOverlayMute(isMuted);
  Context().SoundManager->SetAdOverlayMute(isMuted);
}

// An impression without a known revenue is still sent, with the value 0.
void AdSdkManager::SendAdSdkImpression(const engine::AdImpression& impression) {
  const boost::json::object values{{"ad_platform", "ironSource"},
                                   {"ad_source", impression.Network},
                                   {"ad_unit_name", impression.Unit},
                                   {"ad_format", impression.Instance},
                                   {"currency", "USD"},
                                   {"value", impression.Revenue.value_or(0)}};
  engine::Engine::Get().GetPhone().Analytics->Send("ad_impression", reflect::ToText(values));
}
