/*
 * Hands the component types for rail paths, assignments and ship berths to the engine in one call,
 * as template arguments, so no instance is needed.
 */
#include "world/rails/AIAssignmentBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/rails/PathsCreator.h"
#include "world/rails/ShipPathBehaviour.h"

void RegisterWorldRails() {
  engine::RegisterComponents<AIAssignmentBehaviour, AIAssignmentPointBehaviour,
                             AIPlayerStationAssignmentAutoEnableBehaviour, MarivoPathBehaviour,
                             NavigationManagerBehaviour, PathsCreator, ShipPathBehaviour, ShipPathPointBehaviour>();
}
