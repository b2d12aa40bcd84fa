/*
 * Keeps the list of travelling trains and announces those that have arrived. The component fills
 * the list at the start and on each dispatch, and compares it with the server's time. The manager
 * reads the same list for its answers and triggers the event through the callback it gave at
 * registration.
 */
#include "app/presentation/ActiveTrainManager.h"

#include <algorithm>
#include <boost/range/adaptor/reversed.hpp>

namespace {
constexpr std::int32_t FramesBetweenChecks = 4;
}

void ActiveTrainManagerBehaviour::Start() {
  _dispatchTrainTripFinishedEventAction = Context()->ActiveTrainManager->RegisterBehaviour(*this);
  TrainsOnTrip = Context()->GetModel<ITrainModel>()->GetTrainsOnTripSortedByShortestArrival();
  // Ahead of the screens, which ask the manager in their own handlers.
  Context()->EventAggregator()->Register(engine::Bind<&ActiveTrainManagerBehaviour::OnTrainDispatched>(this), -1);
}

void ActiveTrainManagerBehaviour::Update() {
  // The check runs on every fourth frame, so an arrival may be told up to three frames late.
  if (engine::Time::FrameCount() % FramesBetweenChecks != 0) return;
  const DateTime now = Context()->ServerTime();
  std::vector<std::int32_t> arrived;
  // Arrivals are reported after the list is complete again, so a handler that asks the manager no
  // longer finds the train on its trip.
  std::erase_if(TrainsOnTrip, [&](const Shared<TrainData>& train) {
    if (train->IsOnTrip(now)) return false;
    arrived.push_back(train->Session->InstanceId);
    return true;
  });
  for (const std::int32_t trainId : arrived | boost::adaptors::reversed) _dispatchTrainTripFinishedEventAction(trainId);
}

void ActiveTrainManagerBehaviour::OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event) {
  const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetById(event.TrainId);
  // The model may know no train by this id, and one already listed must not be added twice, or its
  // arrival would be told twice.
  if (train && std::ranges::count(TrainsOnTrip, train) == 0) TrainsOnTrip.push_back(train);
}

engine::Delegate<std::int32_t> ActiveTrainManager::RegisterBehaviour(ActiveTrainManagerBehaviour& behaviour) {
  ActiveBehaviour = &behaviour;
  return engine::Bind<&ActiveTrainManager::DispatchTrainTripFinishedEvent>(this);
}

bool ActiveTrainManager::IsOnTripToLocation(std::int32_t locationId) const {
  return std::ranges::any_of(ActiveBehaviour->TrainsOnTrip, [&](const Shared<TrainData>& train) {
    return train->GetLocationId(Context().GameModel()) == locationId;
  });
}

void ActiveTrainManager::DispatchTrainTripFinishedEvent(std::int32_t trainId) {
  Context().EventAggregator()->Trigger(OnTrainTripFinishedEvent{{}, trainId});
}
