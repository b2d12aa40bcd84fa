/*
 * Registers the turntable's components and the events of its containers in one call. The click and
 * particle selector behaviours have no header of their own name here; their declarations arrive
 * through the other includes, so take care when trimming those.
 */
#include "framework/events/IEvent.h"
#include "world/animation/AnimationEventVFXBehaviour.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableContainerPrefabBehaviour.h"
#include "world/turntable/TurntablePartsContainerPrefabBehaviour.h"
#include "world/turntable/TurntablePartsWagonPrefabBehaviour.h"
#include "world/turntable/TurntablePrefabBehaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

void RegisterWorldTurntable() {
  engine::RegisterComponents<TurntableCameraBehaviour, TurntableContainerClickBehaviour,
                             TurntableContainerParticleSelectorBehaviour, TurntableContainerPrefabBehaviour,
                             TurntablePartsContainerPrefabBehaviour, TurntablePartsWagonPrefabBehaviour,
                             TurntablePrefabBehaviour, TurntableRotorBehaviour, TurntableWorldScreenBehaviour>();
  // Both events have the same short name but are separate nested types, so each is listed with its
  // class.
  EventCatalogue::Register<TurntableContainerPrefabBehaviour::OnCollectContainerClickedEvent,
                           TurntablePartsContainerPrefabBehaviour::OnCollectContainerClickedEvent>();
}
