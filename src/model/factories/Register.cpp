/*
 * Registers the event types of the factory model with the event catalogue in one call and keeps no
 * state of its own.
 */
#include "framework/events/IEvent.h"
#include "model/factories/FactoryModel.h"

void RegisterModelFactories() {
  EventCatalogue::Register<FactoryModel::OnFactoryAcquiredEvent, FactoryModel::OnProductCancelledEvent,
                           FactoryModel::OnProductCollectedEvent, FactoryModel::OnProductOrderChangedEvent,
                           FactoryModel::OnProductSpeedUpEvent, FactoryModel::OnSlotsCountChangedEvent>();
}
