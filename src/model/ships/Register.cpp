/*
 * Registers the events of the ship contract, ship and ticket models with the event catalogue in
 * one call.
 */
#include "framework/events/IEvent.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/ShipModel.h"
#include "model/ships/TicketModel.h"

void RegisterModelShips() {
  // The template arguments are the whole list: an event struct added to one of these models is not
  // covered by this call until it is named here.
  EventCatalogue::Register<ShipContractModel::IShipContractEvent, ShipContractModel::OnShipContractAcceptedEvent,
                           ShipContractModel::OnShipContractActivatedEvent, ShipContractModel::OnShipContractAddedEvent,
                           ShipContractModel::OnShipContractRemovedEvent, ShipModel::OnShipAcceptedEvent,
                           ShipModel::OnShipActivatedEvent, ShipModel::OnShipAddedEvent, ShipModel::OnShipRejectedEvent,
                           TicketModel::OnTicketAdded, TicketModel::OnTicketRemoved>();
}
