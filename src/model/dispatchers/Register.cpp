/*
 * Registers the dispatcher change and purchase presentation events with the event catalogue.
 */
#include "framework/events/IEvent.h"
#include "model/dispatchers/DispatcherModel.h"

void RegisterModelDispatchers() {
  EventCatalogue::Register<DispatcherModel::OnDispatcherChangedEvent,
                           DispatcherPresentationEvents::OnDispatcherPurchased>();
}
