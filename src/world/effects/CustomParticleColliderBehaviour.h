#pragma once
#include "engine/world/Collider.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

/// A zone that says for named parts of whatever passes what their particles and animators do.
class CustomParticleColliderBehaviour : public engine::Component, public engine::ITriggerHandler {
 public:
  struct Setting {
    std::string GameObjectName;  ///< of the entering object itself, or the name or path of one below it
    std::string PlayAnimationStateOnCollisionEnter;
    std::string PlayAnimationStateOnCollisionExit;
    bool ParticleStateOnCollisionEnter = false;
    bool ParticleStateOnCollisionExit = false;
    BOOST_DESCRIBE_CLASS(Setting, (),
                         (GameObjectName, PlayAnimationStateOnCollisionEnter, PlayAnimationStateOnCollisionExit,
                          ParticleStateOnCollisionEnter, ParticleStateOnCollisionExit),
                         (), ())
  };
  std::vector<Setting> Settings;

  void OnTriggerEnter(engine::Collider& other) override { ApplySettings(other.Object(), true); }
  void OnTriggerExit(engine::Collider& other) override { ApplySettings(other.Object(), false); }

  void ApplySettings(engine::SceneObject& root, bool isEntering) const;
  static void TryPlayState(engine::Animator& animator, const std::string& state);
  /// Switched off, those that fly run out.
  static void TryPlayParticles(engine::ParticleSystem& particles, bool isOn);

  BOOST_DESCRIBE_CLASS(CustomParticleColliderBehaviour, (), (Settings), (), ())
};
