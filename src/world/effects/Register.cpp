/*
 * Hands the world-effect components to the engine in a single call. The template argument list
 * alone decides what gets registered, so a new component has to be added there as well as
 * included.
 */
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"
#include "world/effects/CustomParticleColliderBehaviour.h"
#include "world/effects/EffectPrefabBehaviour.h"
#include "world/effects/GlobalEventMeshSwitcherBehaviour.h"
#include "world/effects/InteractiveSwitcherBehaviour.h"
#include "world/effects/LocationUpgradeParticleGenerator.h"
#include "world/effects/MaterialConfigSwitcherBehaviour.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/effects/ParticleColliderBehaviour.h"
#include "world/effects/ParticleSwitcherBehaviour.h"
#include "world/effects/WaterRootBehaviour.h"

void RegisterWorldEffects() {
  // WaterTileBehaviour has no header of its own; it comes in with WaterRootBehaviour.h, so that
  // include serves two entries of the list.
  engine::RegisterComponents<CustomParticleColliderBehaviour, EffectPrefabBehaviour, GlobalEventMeshSwitcherBehaviour,
                             InteractiveSwitcherBehaviour, LocationUpgradeParticleGenerator,
                             MaterialConfigSwitcherBehaviour, MeshSwitcherBehaviour, ParticleColliderBehaviour,
                             ParticleSwitcherBehaviour, WaterRootBehaviour, WaterTileBehaviour>();
}
