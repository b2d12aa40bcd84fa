/*
 * Plays an effect by placing a fresh copy of its template at each of the entry's positions; each
 * copy is destroyed when its lifetime is over.
 */
#include "world/effects/ParticleSwitcherBehaviour.h"

#include "engine/resources/Resources.h"
#include "engine/tweens/Tween.h"

void ParticleSwitcherBehaviour::SelectParticle(int index) {
  // Indexes beyond the list use its nearest end: with 2 entries, index 5 plays entry 1.
  if (!Particles.empty()) PlayParticles(Particles[std::clamp(index, 0, static_cast<int>(Particles.size()) - 1)]);
}

void ParticleSwitcherBehaviour::PlayParticles(const ParticlePositions& entry) {
  if (!entry.Particle) return;
  for (const engine::Ref<engine::Transform>& position : entry.Positions) {
    engine::SceneObject& copy = engine::Instantiate(*entry.Particle, &position->Object());
    // Unlike a routine, a tween goes on while the place is hidden.
    engine::Tween(copy, entry.Lifetime, [](float) {}).OnComplete([&copy] { copy.Destroy(); }).Start();
  }
}
