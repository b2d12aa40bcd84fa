/*
 * Holds the live events by id and answers which event brings a given piece of content. Init turns
 * the session records into EventData, and PostInit then needs them all in place to build the maps
 * from content id to event id. Lookups by content go through Owner and then Get, so they share its
 * level check, while IsFactoryBrought and GetUnclaimedMilestonesCount read _events directly and
 * skip it. EventModel objects are made on demand and kept for later calls.
 */
#include "model/events/EventsModel.h"

#include "framework/logging/Log.h"
#include "model/communities/CommunityModel.h"
#include "model/definitions/Definitions.h"
#include "model/events/MilestoneModel.h"
#include "model/player/PlayerModel.h"

void EventsModel::Init() {
  if (!Data) return;
  for (const Shared<EventSessionData>& session : Data->Events) AddEvent(session);
}

void EventsModel::AddEvent(const Shared<EventSessionData>& session) {
  if (!session) return Log::Error("'EventSessionData' argument was null.", "EventsModel");
  if (session->EventId == 0) return Log::Error("'Id of the event is 0 in 'EventSessionData'.", "EventsModel");
  // A second session with the same event id replaces the first.
  _events[session->EventId] =
      MakeShared<EventData>(session, Context().Definitions().Get<EventDefinition>(session->EventId));
}

void EventsModel::PostInit() {
  for (const auto& [eventId, event] : _events) {
    const auto own = [eventId = eventId](OwnerMap& owners, std::int32_t contentId) {
      // An id of 0 stands for no content and is not entered. An event 7 with CalendarId 3 gives
      // _calendarToEvent[3] = 7, so GetByCalendarId(3) ends in Get(7). If two events name the same
      // content, the one visited later owns it.
      if (contentId != 0) owners[contentId] = eventId;
    };
    const EventDefinition& definition = *event->Definition;
    own(_contractListToEvent, definition.ContractListId);
    for (const std::int32_t id : definition.MilestoneIds()) own(_milestoneToEvent, id);
    own(_communityToEvent, definition.CommunityId);
    own(_calendarToEvent, definition.CalendarId);
    own(_voucherToEvent, definition.VoucherId);
    for (const std::int32_t id : definition.ContentFactoryIds()) own(_factoryToEvent, id);
    own(_regionToEvent, definition.ContentRegionId);
  }
}

bool EventsModel::HasLevel(const EventData& event) const {
  return Context().Get<PlayerModel>()->Level() >= event.Definition->LevelFrom;
}

Shared<EventData> EventsModel::Get(std::int32_t eventId) const {
  const auto found = _events.find(eventId);
  // A level that is too low looks the same to the caller as an unknown event: both give null.
  return found != _events.end() && HasLevel(*found->second) ? found->second : nullptr;
}

Shared<EventData> EventsModel::Owner(const OwnerMap& owners, std::int32_t contentId) const {
  const auto found = owners.find(contentId);
  return found == owners.end() ? nullptr : Get(found->second);
}

void EventsModel::GetEvents(EventList& result, const EventPredicate& predicate) const {
  for (const auto& [id, event] : _events) {
    // The test for an empty predicate must come first, since calling an empty std::function
    // throws.
    if (HasLevel(*event) && (!predicate || predicate(*event))) result.push_back(event);
  }
}

EventList EventsModel::GetEvents(const EventPredicate& predicate) const {
  EventList events;
  GetEvents(events, predicate);
  return events;
}

std::vector<Shared<EventModel>> EventsModel::GetEventModels(const EventPredicate& predicate) const {
  std::vector<Shared<EventModel>> models;
  for (const Shared<EventData>& event : GetEvents(predicate)) {
    // The lookup leaves a null entry for a new id, which the next line fills once; later calls
    // hand out the same object.
    Shared<EventModel>& model = _eventModels[event->Id()];
    if (!model) model = MakeShared<EventModel>(Context(), event);
    models.push_back(model);
  }
  return models;
}

bool EventsModel::IsValid(std::int32_t eventId) const {
  const Shared<EventData> event = Get(eventId);
  return event && event->Availability().IsValid(Context().ServerTime());
}

bool EventsModel::IsFactoryBrought(std::int32_t factoryId) const {
  const auto event = _factoryToEvent.find(factoryId);
  // The lookup with at finds its event, because the map was filled from _events and entries are
  // not removed from there.
  return event != _factoryToEvent.end() && _events.at(event->second)->Availability().IsPlayable(Context().ServerTime());
}

bool EventsModel::JoinRequired(std::int32_t eventId) const {
  // Get may return null here; the temporary model then answers false.
  return EventModel(Context(), Get(eventId)).JoinRequired();
}

std::int32_t EventsModel::GetUnclaimedMilestonesCount(std::int32_t eventId) const {
  const auto found = _events.find(eventId);
  if (found == _events.end()) return 0;
  std::int32_t count = 0;
  for (const std::int32_t id : found->second->Milestones()) {
    count += Context().Get<MilestoneModel>()->GetUnclaimedMilestonesCount(id);
  }
  return count;
}

void EventsModel::ActivateEvent(const EventDefinition& definition, DateTime activateAt) {
  const auto found = _events.find(definition.Id);
  if (found == _events.end()) return;
  // Written to the shared session record, so whoever holds that record sees the activation at
  // once, ahead of the queued notice.
  found->second->SessionData->ActivatedAt = activateAt;
  Context().EventAggregator()->TriggerAsync(EventEvents::OnEventActivatedEvent{.EventId = definition.Id});
}

void EventsModel::DispatchShopPurchaseEvent(const Shared<EventData>& event, std::int32_t slot) {
  Context().Trigger(EventEvents::OnEventShopPurchaseEvent{.EventData = event, .Slot = slot});
}
