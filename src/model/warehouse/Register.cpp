/*
 * Enters the warehouse model's two events in the event catalogue.
 */
#include "framework/events/IEvent.h"
#include "model/warehouse/WarehouseModel.h"

void RegisterModelWarehouse() {
  EventCatalogue::Register<WarehouseModel::OnArticleChanged, WarehouseModel::OnWarehouseChanged>();
}
