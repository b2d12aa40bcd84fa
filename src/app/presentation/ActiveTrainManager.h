#pragma once
#include <vector>

#include "app/presentation/Manager.h"
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"

/// Watches the trains on their trips against the server's clock.
class ActiveTrainManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  TrainList TrainsOnTrip;

  void Start() override;
  void Update() override;

 private:
  void OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event);

  engine::Delegate<std::int32_t> _dispatchTrainTripFinishedEventAction;
  BOOST_DESCRIBE_CLASS(ActiveTrainManagerBehaviour, (), (), (), ())
};

/// Tells of trips that end. Its questions throw until a component has registered.
class ActiveTrainManager : public Manager {
 public:
  struct OnTrainTripFinishedEvent : IEvent {
    std::int32_t TrainId = 0;
  };

  using Manager::Manager;

  /// Gives the callback that reports a train's arrival.
  engine::Delegate<std::int32_t> RegisterBehaviour(ActiveTrainManagerBehaviour& behaviour);
  TrainList TrainsOnTrip() const { return ActiveBehaviour->TrainsOnTrip; }
  bool IsOnTripToLocation(std::int32_t locationId) const;

 private:
  void DispatchTrainTripFinishedEvent(std::int32_t trainId);

  engine::Ref<ActiveTrainManagerBehaviour> ActiveBehaviour;
};
