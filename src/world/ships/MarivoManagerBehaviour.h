#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/ships/ShipContractModel.h"

class AIMarivoShipBehaviour;
class MarivoBuildingBehaviour;
class MarivoPathBehaviour;

/// Keeps a ship in the world for each contract of the harbour, on the berth of its slot.
class MarivoManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<engine::Ref<MarivoPathBehaviour>> MarivoPaths;
  std::vector<engine::Ref<MarivoBuildingBehaviour>> Buildings;

  void Start() override;
  void Update() override { DestroyFinishedShips(); }

 private:
  void SpawnShipsFromModel();
  void UpdateBuildings();
  void SpawnShip(const Shared<ShipContractSlotData>& slot);
  void DestroyFinishedShips();
  void OnShipContractAdded(const ShipContractModel::OnShipContractAddedEvent& event);

  std::vector<engine::Ref<AIMarivoShipBehaviour>> _ships;

  BOOST_DESCRIBE_CLASS(MarivoManagerBehaviour, (), (MarivoPaths, Buildings), (), ())
};
