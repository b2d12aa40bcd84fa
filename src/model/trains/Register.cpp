/*
 * Enters the train model's event types in the event catalogue with one call; a type left out of
 * the list is not entered here.
 */
#include "framework/events/IEvent.h"
#include "model/trains/TrainModel.h"

void RegisterModelTrains() {
  EventCatalogue::Register<TrainModel::ITrainChangedEvent, TrainModel::ITrainEvent, TrainModel::OnTrainAdded,
                           TrainModel::OnTrainDispatchedEvent, TrainModel::OnTrainRemoved,
                           TrainModel::OnTrainSentToDepotEvent, TrainModel::OnTrainUnloadEvent,
                           TrainModel::OnTrainUpgraded>();
}
