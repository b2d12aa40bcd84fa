#pragma once
#include <vector>

#include "engine/scene/Component.h"

/// Plays one of several effects, each at its own places.
class ParticleSwitcherBehaviour : public engine::Component {
 public:
  struct ParticlePositions {
    engine::Ref<engine::SceneObject> Particle;  ///< a template
    std::vector<engine::Ref<engine::Transform>> Positions;
    float Lifetime = 0;
    BOOST_DESCRIBE_CLASS(ParticlePositions, (), (Particle, Positions, Lifetime), (), ())
  };
  std::vector<ParticlePositions> Particles;

  /// The index is clamped to the list.
  void SelectParticle(int index);
  static void PlayParticles(const ParticlePositions& entry);

  BOOST_DESCRIBE_CLASS(ParticleSwitcherBehaviour, (), (Particles), (), ())
};
