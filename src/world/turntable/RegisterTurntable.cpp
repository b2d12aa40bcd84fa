/*
 * Registers the turntable in two groups, first the stage with its screen, rotor and camera, then
 * the containers and their helpers, followed by the collect events. TurntablePrefabBehaviour is
 * declared through one of the other headers, as none here bears its name.
 */
#include "world/turntable/RegisterTurntable.h"

#include "world/animation/AnimationControllerBehaviour.h"
#include "world/animation/AnimationEventVFXBehaviour.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableContainerPrefabBehaviour.h"
#include "world/turntable/TurntablePartsContainerPrefabBehaviour.h"
#include "world/turntable/TurntablePartsWagonPrefabBehaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

void RegisterTurntable() {
  engine::RegisterComponents<TurntableWorldScreenBehaviour, TurntablePrefabBehaviour, TurntableRotorBehaviour,
                             TurntableCameraBehaviour>();
  engine::RegisterComponents<TurntableContainerPrefabBehaviour, TurntablePartsContainerPrefabBehaviour,
                             TurntablePartsWagonPrefabBehaviour, TurntableContainerClickBehaviour,
                             TurntableContainerParticleSelectorBehaviour>();
  // Each container class nests its own collect event, so registering one does not cover the other.
  EventCatalogue::Register<TurntableContainerPrefabBehaviour::OnCollectContainerClickedEvent,
                           TurntablePartsContainerPrefabBehaviour::OnCollectContainerClickedEvent>();
}
