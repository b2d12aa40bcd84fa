/*
 * Switches the particles of an object that crosses the zone's border, provided both are on the
 * same one of two layers.
 */
#include "world/effects/ParticleColliderBehaviour.h"

#include "engine/scene/Layers.h"
#include "engine/world/ParticleSystem.h"
#include "world/effects/CustomParticleColliderBehaviour.h"

void ParticleColliderBehaviour::Switch(const engine::SceneObject& other, bool isInside) const {
  const int layer = Object().Layer;
  if (other.Layer != layer || (layer != engine::Layers::SmokeCollider && layer != engine::Layers::IcebreakCollider))
    return;
  // Entering gives true == false on the smoke layer, so off, and true == true on the icebreak
  // layer, so on; leaving reverses both.
  const bool isOn = isInside == (layer == engine::Layers::IcebreakCollider);
  for (const auto& particles : other.GetComponentsInChildren<engine::ParticleSystem>()) {
    CustomParticleColliderBehaviour::TryPlayParticles(*particles, isOn);
  }
}
