/*
 * Creates one child object for each location found below its parent. The child carries a particle
 * switcher and a set of empty points to be placed, and the location's cinematic point is linked to
 * that switcher.
 */
#include "world/effects/LocationUpgradeParticleGenerator.h"

#include <fmt/format.h>

#include "world/camera/CinematicPoint.h"
#include "world/effects/ParticleSwitcherBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"

void LocationUpgradeParticleGenerator::Generate() {
  for (const auto& location : Object().Parent()->GetComponentsInChildren<LocalMapLocationBehaviour>()) {
    CreateChild(*location);
  }
}

void LocationUpgradeParticleGenerator::CreateChild(const LocalMapLocationBehaviour& location) {
  auto& effect = engine::SceneObject::New(fmt::format("{}{}", ParticlesNamePrefix, location.LocationId), &Object());
  ParticleSwitcherBehaviour::ParticlePositions entry;
  for (std::int32_t i = 0; i < GeneratedNumber; ++i) {
    // With the default names and number, location 7 gets LocationUpgradePoint_7_0 to
    // LocationUpgradePoint_7_3.
    const std::string name = fmt::format("{}{}_{}", PointNamePrefix, location.LocationId, i);
    entry.Positions.emplace_back(&engine::SceneObject::New(name, &effect).GetTransform());
  }
  auto& switcher = effect.AddComponent<ParticleSwitcherBehaviour>();
  // The entry has points but no Particle yet, and until one is assigned PlayParticles returns
  // without effect.
  switcher.Particles = {entry};
  if (const auto point = location.Object().GetComponentInChildren<CinematicPoint>()) point->ParticleSwither = &switcher;
}
