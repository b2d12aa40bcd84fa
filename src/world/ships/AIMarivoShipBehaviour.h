/*
 * Answers the questions of the sailing base class, such as whether the ship has arrived or is
 * gone, from the data of a contract slot. Init has to supply that data before the first of these
 * answers is needed.
 */
#pragma once
#include "model/ships/ShipContractModel.h"
#include "world/ships/SailingShipBehaviour.h"

class MarivoPathBehaviour;

/// The ship of one contract of an event's harbour.
class AIMarivoShipBehaviour : public SailingShipBehaviour {
 public:
  AIMarivoShipBehaviour() : SailingShipBehaviour(60) {}

  void Init(Shared<ShipContractSlotData> shipData, const engine::Ref<MarivoPathBehaviour>& path);
  void BeforeDestroy() override;

 private:
  // In seconds. For this long a departing ship already moves but does not yet turn towards its
  // course.
  static constexpr float RotationLockDuration = 2;

  ShipContractId ContractId() const { return _shipData->Session->ShipContractId(); }
  // Being away counts as gone even before the contract expires, so a resync does not put such a
  // ship back at the dock.
  bool IsGone(DateTime now) const override { return _shipData->IsExpired(now) || _shipData->IsAway(); }
  bool HasArrived(DateTime now) const override { return _shipData->Arrived(now); }
  TimeSpan ArrivalInTime(DateTime now) const override { return _shipData->ArrivalInTime(now); }
  void UpdateDocked(DateTime now) override;
  void OpenOffer(DateTime now) override;
  void OnContractAccepted(const ShipContractModel::OnShipContractAcceptedEvent& event);
  void OnContractRemoved(const ShipContractModel::OnShipContractRemovedEvent& event);

  Shared<ShipContractSlotData> _shipData;

  BOOST_DESCRIBE_CLASS(AIMarivoShipBehaviour, (SailingShipBehaviour), (), (), ())
};
