#pragma once
#include "engine/world/Collider.h"

/// A zone for what is on its own layer: on the smoke layer effects pause inside it, on the icebreak layer they play
/// only there.
class ParticleColliderBehaviour : public engine::Component, public engine::ITriggerHandler {
 public:
  void OnTriggerEnter(engine::Collider& other) override { Switch(other.Object(), true); }
  void OnTriggerExit(engine::Collider& other) override { Switch(other.Object(), false); }

 private:
  void Switch(const engine::SceneObject& other, bool isInside) const;

  BOOST_DESCRIBE_CLASS(ParticleColliderBehaviour, (), (), (), ())
};
