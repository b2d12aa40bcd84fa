/*
 * Registers eight component types with the engine in one call: path drawing, navigation,
 * assignments, and the ship berths together with the points they refer to.
 */
#include "world/rails/RegisterRails.h"

#include "world/rails/AIAssignmentBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/rails/PathsCreator.h"
#include "world/rails/ShipPathBehaviour.h"

void RegisterRails() {
  engine::RegisterComponents<PathsCreator, NavigationManagerBehaviour, AIAssignmentPointBehaviour,
                             AIAssignmentBehaviour, AIPlayerStationAssignmentAutoEnableBehaviour,
                             ShipPathPointBehaviour, ShipPathBehaviour, MarivoPathBehaviour>();
}
