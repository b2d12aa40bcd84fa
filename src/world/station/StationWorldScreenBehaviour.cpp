/*
 * Hands the ship manager to the station's dock building, and does nothing while there is none.
 */
#include "world/station/StationWorldScreenBehaviour.h"

#include "world/ships/ShipManagerBehaviour.h"
#include "world/station/premises/StationBuildingBehaviour.h"
#include "world/station/premises/StationDockBehaviour.h"

void StationWorldScreenBehaviour::UpdateManagers() {
  if (DockBuilding()) DockBuilding()->SetShipManager(ShipManager);
}
