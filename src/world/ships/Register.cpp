/*
 * Registers the contract and offer ships and the behaviours around them with the engine in one
 * call. SailingShipBehaviour, their common base, is not listed itself.
 */
#include "world/rails/ShipPathBehaviour.h"
#include "world/ships/AIMarivoShipBehaviour.h"
#include "world/ships/AIShipBehaviour.h"
#include "world/ships/MarivoManagerBehaviour.h"
#include "world/ships/ShipManagerBehaviour.h"
#include "world/ships/WorldShipsBehaviour.h"
#include "world/spawners/TradeTrainSpawner.h"
#include "world/station/premises/MarivoBuildingBehaviour.h"

void RegisterWorldShips() {
  engine::RegisterComponents<AIMarivoShipBehaviour, AIShipBehaviour, MarivoManagerBehaviour, ShipManagerBehaviour,
                             WorldShipsBehaviour>();
}
