/*
 * Registers the region handler, the platform manager and the buoy spawner with the engine in a
 * single call.
 */
#include "world/rails/AIAssignmentBehaviour.h"
#include "world/station/PlayerStationPlatformBehaviour.h"
#include "world/whistles/WhistleHandlerBehaviour.h"
#include "world/whistles/WhistleManagerBehaviour.h"
#include "world/whistles/WhistleSpawnerBehaviour.h"

void RegisterWorldWhistles() {
  engine::RegisterComponents<WhistleHandlerBehaviour, WhistleManagerBehaviour, WhistleSpawnerBehaviour>();
}
