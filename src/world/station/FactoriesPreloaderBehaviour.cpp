/*
 * Prefetches the assets of factories just above the player's level, on enabling and after each
 * level-up.
 */
#include "world/station/FactoriesPreloaderBehaviour.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "world/localmap/Prefetch.h"
#include "world/station/FactoryParcels.h"

void FactoriesPreloaderBehaviour::ExecutePreload() {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  for (const auto& factory : Context()->Definitions().Get<FactoryDefinition>()) {
    // At level 10 with a threshold of 5, factories that need levels 11 to 15 are fetched.
    if (factory->LevelRequirement <= level || factory->LevelRequirement > level + LevelThreshold) continue;
    Prefetch(GetFactoryAssetKey(*factory));
  }
}
