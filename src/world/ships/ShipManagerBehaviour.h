#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/ships/ShipModel.h"

class TradeTrainSpawner;

/// A trade train waits on the quay for each ship offer that has arrived, until the player has decided.
class ShipManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<TradeTrainSpawner> Spawner;

  void Start() override;
  void Update() override;
  void OnDisable() override { _heldBack.clear(); }

  void OnDockClicked();
  void OnTrainClicked(const Shared<ShipData>& ship);
  void SpawnTrainsFromModel();
  /// Once for each ship, when it has arrived.
  void SpawnTrain(const Shared<ShipData>& ship);
  void DeSpawnTradeTrain();

 private:
  engine::Routine WaitForTrainToGoAway(Shared<ShipData> ship);
  void OnShipAdded(const ShipModel::OnShipAddedEvent& event);
  void OnShipRejected(const ShipModel::OnShipRejectedEvent&) { DeSpawnTradeTrain(); }
  void OnShipAccepted(const ShipModel::OnShipAcceptedEvent&) { DeSpawnTradeTrain(); }

  Shared<ShipData> _newTrain;  ///< the ship that was added while the station was hidden
  std::vector<Shared<ShipData>> _spawned;
  std::vector<Shared<ShipData>> _heldBack;  ///< new ones, whose trains wait for the last one to leave
  bool _clickablePopup = true;

  BOOST_DESCRIBE_CLASS(ShipManagerBehaviour, (), (Spawner), (), ())
};
