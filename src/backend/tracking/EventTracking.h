/*
 * Gives the game one call for each thing it reports, on top of DwhEventTracking, whose public Send
 * templates can still be used. The calls return nothing, as the events are queued and posted
 * later. Between calls only the open shop is remembered, so opening and closing must go through
 * the same object. The load enumerations are described for reflection because their names, not
 * their numbers, are sent.
 */
#pragma once
#include <cstdint>

#include "backend/tracking/DwhEventTracking.h"
#include "backend/tracking/TrackingEvents.h"

// A declaration is enough, since the header only takes a reference.
class JobData;

enum class LoadAction : std::int32_t { Preloader, LoadRegion };
// An enumerator left out of this list would have no name to report.
BOOST_DESCRIBE_ENUM(LoadAction, Preloader, LoadRegion)

/// The steps of a start and of the loading of a region, as they are reported.
enum class LoadStep : std::int32_t {
  // Sent by SendLoadTimeEvent itself when ApplicationInitFinished is reported, so callers need not
  // report it.
  ApplicationInitStarted,
  ApplicationInitFinished,
  LoadStartSceneStarted,
  LoadStartSceneFinished,
  GetEndpointsStarted,
  GetEndpointsFinished,
  LoginStarted,
  LoginFinished,
  LoadDefinitionsStarted,
  LoadDefinitionsFinished,
  StartGameStarted,
  // The step whose event is marked final, although others follow it in this list.
  StartGameFinished,
  LoadInitialDataStarted,
  LoadInitialDataFinished,
  LoadGameSceneStarted,
  LoadGameSceneFinished,
  LoadRegionStarted,
  LoadRegionFinished,
};
// Has to be kept in line with the enumeration above, since names are looked up through it.
BOOST_DESCRIBE_ENUM(LoadStep, ApplicationInitStarted, ApplicationInitFinished, LoadStartSceneStarted,
                    LoadStartSceneFinished, GetEndpointsStarted, GetEndpointsFinished, LoginStarted, LoginFinished,
                    LoadDefinitionsStarted, LoadDefinitionsFinished, StartGameStarted, StartGameFinished,
                    LoadInitialDataStarted, LoadInitialDataFinished, LoadGameSceneStarted, LoadGameSceneFinished,
                    LoadRegionStarted, LoadRegionFinished)

/// Reports what happens in the game. It never fails and never waits.
class EventTracking : public DwhEventTracking {
 public:
  using DwhEventTracking::DwhEventTracking;

  // The time is taken inside the call, so it should be made at the very moment of the step.
  void SendLoadTimeEvent(LoadAction action, LoadStep step);
  /// A step of the start.
  void SendLoadTimeEvent(LoadStep step) { SendLoadTimeEvent(LoadAction::Preloader, step); }

  /// A shop that is still open is reported as closed first.
  void SendShopOpen(const ShopOpenEvent& event);
  // Reports how long the shop was open, in milliseconds; without an open shop it does nothing.
  void SendShopClose();
  void SendDailyOfferPresentedEvent();
  void SendSpecialOfferEvent(const SpecialOfferEvent& event);

  void SendPlayerSettings(const PlayerSettingsEvent& event);
  // Expects the plain device id, as the pseudonym is made inside; one made beforehand would be
  // converted a second time.
  void SendTrackingAuthorizationEvent(const TrackingAuthorizationEvent& event);
  // Goes out under the same event name as the call above, with only an action and the pseudonym of
  // the device id.
  void SendDwhTrackingEvent(const std::string& action, const std::string& deviceId);
  void SendVideoAdStateEvent(const VideoAdStateEvent& event);
  void SendOfferWallStateEvent(const OfferWallStateEvent& event);
  void SendTutorialStepEvent(const TutorialStepEvent& event);
  void SendAttributionEvent(const AttributionEvent& event);
  void SendAttributionIdEvent(const AttributionEvent& event);
  void SendOpenJobEvent(const JobData& job);
  void SendMissingPlatformGames();
  void SendInitializeMinieventEvent(const InitializeMinieventEvent& event);
  void SendQuestionnaire(const QuestionnaireEvent& event);
  void SendMonthlyRewardOpened();

 private:
  struct OpenShop {
    std::string Type;
    double Since = 0;  ///< real seconds
  };
  // The step's time is given in seconds of the engine's real clock, which lets a step be reported
  // after it happened.
  void SendLoadTime(LoadAction action, LoadStep step, double realTime);

  // Empty while no shop is open. There is room for one visit, so shops cannot be nested.
  std::optional<OpenShop> _openShop;
};
