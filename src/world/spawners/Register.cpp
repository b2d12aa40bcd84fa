/*
 * Registers the concrete spawner components and the path marker with the engine in a single call.
 */
#include "world/spawners/AutomobileEventCustomTrainsBehaviour.h"
#include "world/spawners/CustomTrainsBehaviour.h"
#include "world/spawners/DailyRewardSpawnerBehaviour.h"
#include "world/spawners/DecorativeVehicleSpawner.h"
#include "world/spawners/PassOfferSpawnerBehaviour.h"
#include "world/spawners/PathDebug.h"
#include "world/spawners/SpecialOfferSpawnerBehaviour.h"
#include "world/spawners/TradeTrainSpawner.h"
#include "world/spawners/VehicleSpawnerManager.h"
#include "world/trains/WorldTrainsBehaviour.h"

// OfferSpawnerBehaviour isn't listed: its pure virtual methods keep it from being instantiated.
// Its two subclasses stand for it.
void RegisterWorldSpawners() {
  engine::RegisterComponents<AutomobileEventCustomTrainsBehaviour, CustomTrainsBehaviour, DailyRewardSpawnerBehaviour,
                             DecorativeVehicleSpawner, PassOfferSpawnerBehaviour, PathDebug,
                             SpecialOfferSpawnerBehaviour, TradeTrainSpawner, VehicleSpawnerManager>();
}
