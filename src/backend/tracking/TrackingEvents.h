/*
 * Plain records with default values, which callers fill and hand on. Boost.Describe lists the
 * members of each struct, so that generic code can go over them by name without knowing the type.
 * An optional member tells "not given" apart from an empty text or a zero. ShopOpenEvent differs
 * from the rest in having static factories, one for each kind of screen.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// The records of analytics events. The warehouse knows their members and texts as they are spelled here.

struct PlayerSettingsEvent {
  // Unset means that no id was given, which an empty text would not tell.
  std::optional<std::string> DeviceId;
  bool Music = false;
  bool Sound = false;
  std::string Language;
  bool GemsConfirm = false;
  bool BatterySaver = false;
  std::string DefinitionVersion;
};
// The list has to be kept in step with the struct by hand. A new member that is missing here still
// compiles, but code that goes over the described members does not see it.
BOOST_DESCRIBE_STRUCT(PlayerSettingsEvent, (),
                      (DeviceId, Music, Sound, Language, GemsConfirm, BatterySaver, DefinitionVersion))

struct TrackingAuthorizationEvent {
  // The action texts are static and not described, so they are no members of the record; Action
  // carries the one chosen.
  static constexpr const char* PresentedAction = "preseneted";
  static constexpr const char* AlreadyDeterminedAction = "already_determined";
  std::string Action;
  std::int32_t Variant = 0;
  std::string DeviceId;
};
BOOST_DESCRIBE_STRUCT(TrackingAuthorizationEvent, (), (Action, Variant, DeviceId))

struct SpecialOfferEvent {
  std::int32_t OfferId = 0;
  std::string Action;
};
BOOST_DESCRIBE_STRUCT(SpecialOfferEvent, (), (OfferId, Action))

struct VideoAdStateEvent {
  std::string Placement;
  std::string Action;
  // Not optional: an event without an error carries 0 as well.
  std::int32_t ErrorCode = 0;
};
BOOST_DESCRIBE_STRUCT(VideoAdStateEvent, (), (Placement, Action, ErrorCode))

struct OfferWallStateEvent {
  // These texts begin with a capital, unlike those of TrackingAuthorizationEvent; the case is part
  // of the text.
  static constexpr const char* RequestedAction = "Requested";
  static constexpr const char* RewardedAction = "Rewarded";
  static constexpr const char* OpenedAction = "Opened";
  static constexpr const char* ClosedAction = "Closed";
  static constexpr const char* FailedAction = "Failed";
  std::string Placement;
  std::string Action;
  std::int32_t ErrorCode = 0;
};
BOOST_DESCRIBE_STRUCT(OfferWallStateEvent, (), (Placement, Action, ErrorCode))

struct TutorialStepEvent {
  std::string Type;
  std::string Action;
  std::int32_t Step = 0;
  std::string TutorialVersion;
};
BOOST_DESCRIBE_STRUCT(TutorialStepEvent, (), (Type, Action, Step, TutorialVersion))

struct AttributionEvent {
  std::string AppsFlyerId;
  std::optional<std::string> ConversionData;
};
BOOST_DESCRIBE_STRUCT(AttributionEvent, (), (AppsFlyerId, ConversionData))

struct InitializeMinieventEvent {
  std::string EventId;
};
BOOST_DESCRIBE_STRUCT(InitializeMinieventEvent, (), (EventId))

struct AnswerData {
  std::string Question;
  std::string Answer;
};
// Described in its own right, since QuestionnaireEvent holds a list of these and its members can
// be reached by name only this way.
BOOST_DESCRIBE_STRUCT(AnswerData, (), (Question, Answer))

struct QuestionnaireEvent {
  // The event's own name, kept beside the record and not among its described members.
  static constexpr const char* EventName = "questionnaire";
  std::int32_t QuestionnaireId = 0;
  std::vector<AnswerData> Answers;
};
BOOST_DESCRIBE_STRUCT(QuestionnaireEvent, (), (QuestionnaireId, Answers))

/// A screen that sells something has opened. Each kind of screen fills its own members; the others are not sent.
struct ShopOpenEvent {
  static constexpr const char* EventName = "shop_open";
  using Numbers = std::vector<std::int32_t>;
  using References = std::vector<std::string>;

  std::string Type;
  // All optionals start unset, so a factory names only the ones it fills. Moving a member means
  // checking the factories, as their initializers must keep this order.
  std::optional<Numbers> TemporaryIds = {};
  std::optional<References> ReferenceIds = {};
  std::optional<Numbers> OfferIds = {};
  std::optional<Numbers> Ids = {};
  std::optional<std::int32_t> PermanentLevel = {};
  // One reference; ReferenceIds above is for screens that show several.
  std::optional<std::string> ReferenceId = {};
  std::optional<std::int32_t> Id = {};
  std::optional<std::int32_t> EventId = {};
  std::optional<std::int32_t> Slot = {};

  static ShopOpenEvent CreateSale(const References& references, const Numbers& offerIds);
  static ShopOpenEvent CreateDailyOffer();
  static ShopOpenEvent CreateContainers(const Numbers& ids);
  static ShopOpenEvent CreateGemOffer(const References& references);
  static ShopOpenEvent CreateGoldOffer(const Numbers& ids);
  static ShopOpenEvent CreateDispatcher(const Numbers& temporaryIds, std::int32_t permanentLevel,
                                        const References& references);
  static ShopOpenEvent CreateEventShop(std::int32_t eventId);
  static ShopOpenEvent CreateSpecialOffer(const std::string& reference);
  static ShopOpenEvent CreateEventRewards(const References& references);
  static ShopOpenEvent CreateContainerDetail(std::int32_t id);
  static ShopOpenEvent CreateSpecialOfferContainerDetail(const std::string& reference);
  static ShopOpenEvent CreateDailyOfferContainerDetail(std::int32_t slot);
  static ShopOpenEvent CreateEventContainerDetail(std::int32_t eventId, std::int32_t slot);
  static ShopOpenEvent CreateEventPassDetail(const std::string& reference);
  static ShopOpenEvent CreateEPOfferDetail(const std::string& reference);
};
// Type is the only member here that is not optional, so it is what tells the kinds of screens
// apart.
BOOST_DESCRIBE_STRUCT(ShopOpenEvent, (),
                      (Type, TemporaryIds, ReferenceIds, OfferIds, Ids, PermanentLevel, ReferenceId, Id, EventId, Slot))
