/*
 * Makes the spawner component types known to the engine.
 */
#include "world/spawners/RegisterSpawners.h"

#include "engine/graphics/Sprite.h"
#include "world/spawners/AutomobileEventCustomTrainsBehaviour.h"
#include "world/spawners/CustomTrainsBehaviour.h"
#include "world/spawners/DailyRewardSpawnerBehaviour.h"
#include "world/spawners/DecorativeVehicleSpawner.h"
#include "world/spawners/PassOfferSpawnerBehaviour.h"
#include "world/spawners/SpecialOfferSpawnerBehaviour.h"
#include "world/spawners/TradeTrainSpawner.h"
#include "world/spawners/VehicleSpawnerManager.h"
#include "world/trains/WorldTrainsBehaviour.h"

// PathDebug comes in through DecorativeVehicleSpawner.h. The train representations aren't listed,
// since their spawners create and own them directly, by value or by unique_ptr.
void RegisterSpawners() {
  engine::RegisterComponents<TradeTrainSpawner, DecorativeVehicleSpawner, PathDebug, CustomTrainsBehaviour,
                             AutomobileEventCustomTrainsBehaviour, DailyRewardSpawnerBehaviour,
                             SpecialOfferSpawnerBehaviour, PassOfferSpawnerBehaviour, VehicleSpawnerManager>();
}
