#include "world/ships/AIMarivoShipBehaviour.h"
#include "world/ships/AIShipBehaviour.h"
#include "world/ships/MarivoManagerBehaviour.h"
#include "world/ships/ShipManagerBehaviour.h"
#include "world/ships/WorldShipsBehaviour.h"

void RegisterWorldShips() {
  engine::RegisterComponents<AIMarivoShipBehaviour, AIShipBehaviour, MarivoManagerBehaviour, ShipManagerBehaviour,
                             WorldShipsBehaviour>();
}
