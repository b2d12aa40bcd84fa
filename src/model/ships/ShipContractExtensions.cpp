/*
 * Answers whether a contract list or its event is current, and finds the event and the slot
 * definition that belong to an id. It keeps no state: definitions, events and server time come
 * from the context on each call. The event checks go through GetEvent and are false when it finds
 * none.
 */
#include "model/ships/ShipContractExtensions.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/events/EventsModel.h"

bool ShipContractExtensions::IsValid(const Row<ShipContractListDefinition>& list, DateTime serverTime) {
  // The start belongs to the season and the end does not, so of two lists that meet at one instant
  // just the later is valid then.
  return list && list->StartDate <= serverTime && serverTime < list->EndDate;
}

bool ShipContractExtensions::IsEventValid(const ShipContractListDefinition& list, const IGameModelContext& context) {
  const Shared<EventData> event = GetEvent(list.Id, context);
  return event && event->Availability().IsValid(context.ServerTime());
}

bool ShipContractExtensions::IsEventActive(std::int32_t contractListId, const IGameModelContext& context) {
  const Shared<EventData> event = GetEvent(contractListId, context);
  if (!event) return false;
  const DateTime now = context.ServerTime();
  return event->Availability().HasActivated(now) && event->Availability().IsPlayable(now);
}

Shared<EventData> ShipContractExtensions::GetEvent(std::int32_t contractListId, const IGameModelContext& context) {
  const EventList events = context.GetReadOnly<IEventsModel>()->FindEvents(
      [&](const EventData& event) { return event.Definition->ShipContractListId == contractListId; });
  // If several events bring the same list, the first one found counts.
  return events.empty() ? nullptr : events.front();
}

Row<ShipContractSlotDefinition> ShipContractExtensions::GetDefinition(const ShipContractId& id,
                                                                      const IGameModelContext& context) {
  return context.Definitions().Find<ShipContractSlotDefinition>(
      [&](const ShipContractSlotDefinition& row) { return row.ShipContractId() == id; });
}
