/*
 * Builds the events of the game and passes them to the Send methods of DwhEventTracking. Many
 * calls only add the event's name; load times and shop visits take more work. A load step gets
 * both the engine's running time and a wall-clock timestamp, and _openShop carries a shop's type
 * and opening time from SendShopOpen to SendShopClose. Both tracking-authorization calls replace
 * the device id by its pseudonym before sending.
 */
#include "backend/tracking/EventTracking.h"

#include <fmt/chrono.h>

#include "backend/tracking/Pseudonym.h"
#include "engine/frame/Engine.h"
#include "framework/logging/Log.h"
#include "model/jobs/JobData.h"

namespace {

struct LoadTimeEvent {
  std::string Action;
  std::string StepName;
  std::int32_t StepOrder = 0;
  bool IsFinal = false;
  float Time = 0;
  std::string Timestamp;
};
BOOST_DESCRIBE_STRUCT(LoadTimeEvent, (), (Action, StepName, StepOrder, IsFinal, Time, Timestamp))

struct ShopCloseEvent {
  std::string Type;
  std::int32_t Duration = 0;  ///< milliseconds
};
BOOST_DESCRIBE_STRUCT(ShopCloseEvent, (), (Type, Duration))

struct DwhAuthorizationEvent {
  // Shares the event name "tracking_authorization" with TrackingAuthorizationEvent, but has no
  // variant.
  std::string Action;
  std::string DeviceId;
};
BOOST_DESCRIBE_STRUCT(DwhAuthorizationEvent, (), (Action, DeviceId))

struct OpenJobEvent {
  std::int32_t JobLocationId = 0;
};
BOOST_DESCRIBE_STRUCT(OpenJobEvent, (), (JobLocationId))

struct MissingPlatformGamesEvent {
  float Time = 0;
  std::string Timestamp;
};
BOOST_DESCRIBE_STRUCT(MissingPlatformGamesEvent, (), (Time, Timestamp))

double RealTime() { return engine::Engine::Get().RealTime(); }

/// Local time, without a zone.
std::string Timestamp(double secondsAgo) {
  // Counts back from now, so a moment known only by the engine's clock gets a wall-clock time.
  const DateTime time = DateTime::UtcNow().AddSeconds(-secondsAgo);
  const auto seconds = static_cast<std::time_t>(time.UnixSeconds());
  // The cast above drops the fraction of the second, so it is added here from the ticks, padded to
  // seven digits: a remainder of 1234 gives ".0001234".
  return fmt::format("{:%Y-%m-%dT%H:%M:%S}.{:07}", fmt::localtime(seconds), time.Ticks() % TimeSpan::TicksPerSecond);
}

// Gives the enumerator as it is spelled in the code, so renaming one changes what is reported.
template <class Enumeration>
std::string NameOf(Enumeration value) {
  return std::string(reflect::TypeOf<Enumeration>().NameOf(static_cast<std::int64_t>(value)));
}

}  // namespace

// ApplicationInitFinished sends two events: first the start at time 0, under Preloader whatever
// the action is, then the step itself at the present time.
void EventTracking::SendLoadTimeEvent(LoadAction action, LoadStep step) {
  // Nobody could report the very beginning.
  if (step == LoadStep::ApplicationInitFinished)
    SendLoadTime(LoadAction::Preloader, LoadStep::ApplicationInitStarted, 0);
  SendLoadTime(action, step, RealTime());
}

void EventTracking::SendLoadTime(LoadAction action, LoadStep step, double realTime) {
  // The timestamp is moved back by the age of the step. If the engine's clock shows 4.2 and
  // realTime is 0, it lies 4.2 seconds in the past; for a step reported now the difference is
  // close to zero. Only StartGameFinished is marked final.
  const LoadTimeEvent event{.Action = NameOf(action),
                            .StepName = NameOf(step),
                            .IsFinal = step == LoadStep::StartGameFinished,
                            .Time = static_cast<float>(realTime),
                            .Timestamp = Timestamp(RealTime() - realTime)};
  Log::Debug(fmt::format("LoadTimeEvent action={} step={} time={} timestamp={}", event.Action, event.StepName,
                         event.Time, event.Timestamp),
             "Event");
  Send("load_time", event);
}

void EventTracking::SendShopOpen(const ShopOpenEvent& event) {
  // Must come before the assignment, which would overwrite the type and opening time of the
  // earlier visit.
  SendShopClose();
  _openShop = OpenShop{event.Type, RealTime()};
  Send(event);
}

void EventTracking::SendShopClose() {
  // A close without an open shop sends nothing, so closing twice does no harm.
  if (!_openShop) return;
  // The cap keeps the cast within 32 bits: INT32_MAX milliseconds are nearly 25 days, and casting
  // a larger double would be undefined.
  const double milliseconds = std::min<double>((RealTime() - _openShop->Since) * 1000, INT32_MAX);
  Send("shop_close", ShopCloseEvent{_openShop->Type, static_cast<std::int32_t>(milliseconds)});
  _openShop.reset();
}

void EventTracking::SendDailyOfferPresentedEvent() { SendWithoutValues("present_daily_offer"); }
void EventTracking::SendSpecialOfferEvent(const SpecialOfferEvent& event) { Send("special_offer", event); }
void EventTracking::SendPlayerSettings(const PlayerSettingsEvent& event) { Send("player_settings", event); }

void EventTracking::SendTrackingAuthorizationEvent(const TrackingAuthorizationEvent& event) {
  // A new record is built rather than passing the event on, so that the device id leaves only as a
  // pseudonym.
  Send("tracking_authorization", TrackingAuthorizationEvent{event.Action, event.Variant, PseudonymOf(event.DeviceId)});
}

void EventTracking::SendDwhTrackingEvent(const std::string& action, const std::string& deviceId) {
  Send("tracking_authorization", DwhAuthorizationEvent{action, PseudonymOf(deviceId)});
}

void EventTracking::SendVideoAdStateEvent(const VideoAdStateEvent& event) { Send("video_ads", event); }
void EventTracking::SendOfferWallStateEvent(const OfferWallStateEvent& event) { Send("offer_wall", event); }
void EventTracking::SendTutorialStepEvent(const TutorialStepEvent& event) { Send("tutorial_step", event); }
// The same record type serves this event and the next; only the name tells them apart.
void EventTracking::SendAttributionEvent(const AttributionEvent& event) { Send("appsflyer", event); }
void EventTracking::SendAttributionIdEvent(const AttributionEvent& event) { Send("appsflyer_id_obtained", event); }
// Of the whole job only its location id is reported.
void EventTracking::SendOpenJobEvent(const JobData& job) { Send("open_job", OpenJobEvent{job.JobLocationId()}); }

void EventTracking::SendMissingPlatformGames() {
  // Zero seconds ago, so the timestamp is the present moment, beside the engine's running time.
  Send("missing_google_play", MissingPlatformGamesEvent{static_cast<float>(RealTime()), Timestamp(0)});
}

void EventTracking::SendInitializeMinieventEvent(const InitializeMinieventEvent& event) {
  Send("initialize_minievent", event);
}

// No name is given here, so the record's own EventName is used, as in SendShopOpen.
void EventTracking::SendQuestionnaire(const QuestionnaireEvent& event) { Send(event); }
void EventTracking::SendMonthlyRewardOpened() { SendWithoutValues("monthly_reward_opened"); }
