/*
 * Hands the engine the three concrete whistle components; their common base is abstract and is
 * left out.
 */
#include "world/whistles/RegisterWhistles.h"

#include "world/rails/AIAssignmentBehaviour.h"
#include "world/whistles/WhistleHandlerBehaviour.h"
#include "world/whistles/WhistleManagerBehaviour.h"
#include "world/whistles/WhistleSpawnerBehaviour.h"

void RegisterWhistles() {
  engine::RegisterComponents<WhistleManagerBehaviour, WhistleHandlerBehaviour, WhistleSpawnerBehaviour>();
}
