/*
 * Keeps a text of occupied trains against train slots up to date. Start subscribes one handler
 * template to five event types, and each such event rebuilds the whole text from the models, so no
 * count is kept here.
 */
#include "ui/framework/game/badges/DispatcherCountBehaviour.h"

#include "app/presentation/ActiveTrainManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/trains/TrainModel.h"

void DispatcherCountBehaviour::Start() {
  using Changes =
      boost::mp11::mp_list<TrainModel::OnTrainDispatchedEvent, TrainModel::OnTrainUnloadEvent,
                           TrainModel::OnTrainSentToDepotEvent, ActiveTrainManager::OnTrainTripFinishedEvent,
                           DispatcherModel::OnDispatcherChangedEvent>;
  // mp_for_each hands over a value-initialized object of each type, so an event added to the list
  // must be default-constructible.
  boost::mp11::mp_for_each<Changes>(
      [this]<class E>(const E&) { RegisterEvent<&DispatcherCountBehaviour::OnChange<E>>(); });
  // The events report only later changes, so the first text is written here.
  UpdateValues();
}

void DispatcherCountBehaviour::UpdateValues() {
  AmountText->Value = fmt::format("{}/{}", Context()->GetModel<ITrainModel>()->GetOccupiedTrainsCount(),
                                  Context()->GetModel<IDispatcherModel>()->GetTrainSlots(Context()->ServerTime()));
}
