/*
 * Registers five component types with the engine in one call, the concrete ships and the
 * behaviours around them, named as template arguments rather than passed as objects.
 */
#include "world/ships/RegisterShips.h"

#include "world/rails/ShipPathBehaviour.h"
#include "world/ships/AIMarivoShipBehaviour.h"
#include "world/ships/AIShipBehaviour.h"
#include "world/ships/MarivoManagerBehaviour.h"
#include "world/ships/ShipManagerBehaviour.h"
#include "world/ships/WorldShipsBehaviour.h"
#include "world/spawners/TradeTrainSpawner.h"

void RegisterShips() {
  engine::RegisterComponents<AIShipBehaviour, AIMarivoShipBehaviour, MarivoManagerBehaviour, ShipManagerBehaviour,
                             WorldShipsBehaviour>();
}
