#include "world/station/StationWorldScreenBehaviour.h"

#include "world/ships/ShipManagerBehaviour.h"
#include "world/station/buildings/StationBuildingBehaviour.h"
#include "world/station/buildings/StationDockBehaviour.h"

void StationWorldScreenBehaviour::UpdateManagers() {
  if (DockBuilding()) DockBuilding()->SetShipManager(ShipManager);
}
