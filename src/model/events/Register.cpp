/*
 * Puts the events of the live event and milestone models into the event catalogue with one call
 * that takes their types as template arguments.
 */
#include "framework/events/IEvent.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"

void RegisterModelEvents() {
  EventCatalogue::Register<EventEvents::OnEventActivatedEvent, EventEvents::OnEventShopPurchaseEvent,
                           MilestoneModel::OnMilestoneCollectedEvent,
                           MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent,
                           MilestoneModel::OnMilestoneProgressChangedEvent>();
}
