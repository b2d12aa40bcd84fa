/*
 * Connects an offer's data to the sailing base class, which asks it for arrival and expiry. Init
 * must set the data before the base class asks.
 */
#pragma once
#include "model/ships/ShipModel.h"
#include "world/ships/SailingShipBehaviour.h"

class ShipPathBehaviour;

/// The ship of an ordinary offer.
class AIShipBehaviour : public SailingShipBehaviour {
 public:
  AIShipBehaviour() : SailingShipBehaviour(15) {}

  void Init(Shared<ShipData> shipData, const engine::Ref<ShipPathBehaviour>& path);
  void BeforeDestroy() override;

 private:
  bool IsGone(DateTime now) const override { return _shipData->IsExpired(now); }
  bool HasArrived(DateTime now) const override { return _shipData->Arrived(now); }
  TimeSpan ArrivalInTime(DateTime now) const override { return _shipData->ArrivalInTime(now); }
  void UpdateDocked(DateTime now) override;
  void OpenOffer(DateTime now) override;
  void Leave();
  void OnShipAccepted(const ShipModel::OnShipAcceptedEvent& event);

  // Also tells ships apart: OnShipAccepted compares the ship of the event with it.
  Shared<ShipData> _shipData;

  BOOST_DESCRIBE_CLASS(AIShipBehaviour, (SailingShipBehaviour), (), (), ())
};
