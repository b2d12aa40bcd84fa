#include "world/station/StationWorldScreenBehaviour.h"

#include "world/ships/ShipManagerBehaviour.h"
#include "world/station/StationBuildings.h"

void StationWorldScreenBehaviour::Start() { DockBuilding()->SetShipManager(ShipManager); }
