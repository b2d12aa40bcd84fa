#pragma once
#include <functional>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/events/EventData.h"
#include "model/events/EventModel.h"

struct EventsSessionData {
  std::vector<Shared<EventSessionData>> Events;
};
BOOST_DESCRIBE_STRUCT(EventsSessionData, (), (Events))

struct EventEvents {
  /// Comes with the next frame.
  struct OnEventActivatedEvent : IEvent {
    std::int32_t EventId = 0;
  };
  struct OnEventShopPurchaseEvent : IEvent {
    Shared<::EventData> EventData;
    std::int32_t Slot = 0;
  };
};

using EventList = std::vector<Shared<EventData>>;
/// None takes all.
using EventPredicate = std::function<bool(const EventData&)>;

/// Events that the player's level is too low for are not to be seen here.
class IEventsModel : public IReadOnlyModel {
 public:
  virtual Shared<EventData> Get(std::int32_t eventId) const = 0;
  virtual std::vector<Shared<EventModel>> GetEventModels(const EventPredicate& predicate = {}) const = 0;
  /// Adds them to the caller's list.
  virtual void GetEvents(EventList& result, const EventPredicate& predicate = {}) const = 0;
  virtual EventList FindEvents(const EventPredicate& predicate = {}) const = 0;
  /// Activated, and not expired.
  virtual bool IsValid(std::int32_t eventId) const = 0;
  /// Whether the player has to choose a team first.
  virtual bool JoinRequired(std::int32_t eventId) const = 0;

  /// The event that brings this content, or none.
  virtual Shared<EventData> GetByContractListId(std::int32_t contractListId) const = 0;
  virtual Shared<EventData> GetByMilestoneId(std::int32_t milestoneId) const = 0;
  virtual Shared<EventData> GetByCommunityId(std::int32_t communityId) const = 0;
  virtual Shared<EventData> GetByCalendarId(std::int32_t calendarId) const = 0;
  virtual Shared<EventData> GetByVoucherId(std::int32_t voucherId) const = 0;
  virtual Shared<EventData> GetByFactoryId(std::int32_t factoryId) const = 0;
  virtual Shared<EventData> GetByRegionId(std::int32_t regionId) const = 0;
  /// Whether an event brings it now, also one that the player's level is too low for.
  virtual bool IsFactoryBrought(std::int32_t factoryId) const = 0;
  virtual bool HasClaimableMilestone(const EventData& event) const = 0;
};

/// The live events of this run, as the server sent them at the start.
class EventsModel final : public ModelOf<EventsSessionData>, public IEventsModel {
 public:
  void Init() override;
  void PostInit() override;

  EventList GetEvents(const EventPredicate& predicate = {}) const;
  /// The milestone rewards to collect now, whatever the player's level.
  std::int32_t GetUnclaimedMilestonesCount(std::int32_t eventId) const;
  void ActivateEvent(const EventDefinition& definition, DateTime activateAt);
  void DispatchShopPurchaseEvent(const Shared<EventData>& event, std::int32_t slot);

  Shared<EventData> Get(std::int32_t eventId) const override;
  std::vector<Shared<EventModel>> GetEventModels(const EventPredicate& predicate = {}) const override;
  void GetEvents(EventList& result, const EventPredicate& predicate = {}) const override;
  EventList FindEvents(const EventPredicate& predicate = {}) const override { return GetEvents(predicate); }
  bool IsValid(std::int32_t eventId) const override;
  bool JoinRequired(std::int32_t eventId) const override;
  Shared<EventData> GetByContractListId(std::int32_t id) const override { return Owner(_contractListToEvent, id); }
  Shared<EventData> GetByMilestoneId(std::int32_t id) const override { return Owner(_milestoneToEvent, id); }
  Shared<EventData> GetByCommunityId(std::int32_t id) const override { return Owner(_communityToEvent, id); }
  Shared<EventData> GetByCalendarId(std::int32_t id) const override { return Owner(_calendarToEvent, id); }
  Shared<EventData> GetByVoucherId(std::int32_t id) const override { return Owner(_voucherToEvent, id); }
  Shared<EventData> GetByFactoryId(std::int32_t id) const override { return Owner(_factoryToEvent, id); }
  Shared<EventData> GetByRegionId(std::int32_t id) const override { return Owner(_regionToEvent, id); }
  bool IsFactoryBrought(std::int32_t factoryId) const override;
  bool HasClaimableMilestone(const EventData& event) const override {
    return GetUnclaimedMilestonesCount(event.Id()) > 0;
  }

 private:
  using OwnerMap = std::unordered_map<std::int32_t, std::int32_t>;  ///< content to event

  void AddEvent(const Shared<EventSessionData>& session);
  bool HasLevel(const EventData& event) const;
  Shared<EventData> Owner(const OwnerMap& owners, std::int32_t contentId) const;

  reflect::OrderedMap<std::int32_t, Shared<EventData>> _events;
  OwnerMap _contractListToEvent;
  OwnerMap _milestoneToEvent;
  OwnerMap _communityToEvent;
  OwnerMap _calendarToEvent;
  OwnerMap _voucherToEvent;
  OwnerMap _factoryToEvent;
  OwnerMap _regionToEvent;
  mutable std::unordered_map<std::int32_t, Shared<EventModel>> _eventModels;  ///< made when first asked for
};
