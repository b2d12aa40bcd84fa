/*
 * Registers effect behaviours and two material config types with the engine in one call. The types
 * are fixed at compile time by the template argument list, and including a header registers
 * nothing by itself.
 */
#include "world/effects/RegisterWorldEffects.h"

#include "engine/graphics/Sprite.h"
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"
#include "world/effects/CustomParticleColliderBehaviour.h"
#include "world/effects/EffectPrefabBehaviour.h"
#include "world/effects/GlobalEventMeshSwitcherBehaviour.h"
#include "world/effects/InteractiveSwitcherBehaviour.h"
#include "world/effects/LocationUpgradeParticleGenerator.h"
#include "world/effects/MaterialConfigSwitcherBehaviour.h"
#include "world/effects/ParticleColliderBehaviour.h"
#include "world/effects/WaterRootBehaviour.h"

void RegisterWorldEffects() {
  // The config types go through the same call as the behaviours. WaterTileBehaviour is declared in
  // WaterRootBehaviour.h, beside the root it looks up.
  engine::RegisterComponents<VertexColor_Material_Config, Water_Material_Config, MaterialConfigSwitcherBehaviour,
                             GlobalEventMeshSwitcherBehaviour, InteractiveSwitcherBehaviour,
                             LocationUpgradeParticleGenerator, EffectPrefabBehaviour, ParticleColliderBehaviour,
                             CustomParticleColliderBehaviour, WaterRootBehaviour, WaterTileBehaviour>();
}
