/*
 * Applies the settings of a zone to an object that enters or leaves it. Each setting names one
 * part of that object, and the animators and particle systems found there get the state or switch
 * meant for that direction. Settings run in list order, so where two reach the same particles the
 * later one decides.
 */
#include "world/effects/CustomParticleColliderBehaviour.h"

#include "engine/animation/Animator.h"
#include "engine/world/ParticleSystem.h"

void CustomParticleColliderBehaviour::ApplySettings(engine::SceneObject& root, bool isEntering) const {
  for (const Setting& setting : Settings) {
    // The object's own name is compared first, and only if it differs is the name looked for below
    // it.
    const engine::Ref<engine::SceneObject> target =
        root.Name == setting.GameObjectName ? &root : root.Find(setting.GameObjectName);
    if (!target) continue;
    for (const auto& animator : target->GetComponentsInChildren<engine::Animator>()) {
      TryPlayState(*animator,
                   isEntering ? setting.PlayAnimationStateOnCollisionEnter : setting.PlayAnimationStateOnCollisionExit);
    }
    for (const auto& particles : target->GetComponentsInChildren<engine::ParticleSystem>()) {
      TryPlayParticles(*particles,
                       isEntering ? setting.ParticleStateOnCollisionEnter : setting.ParticleStateOnCollisionExit);
    }
  }
}

void CustomParticleColliderBehaviour::TryPlayState(engine::Animator& animator, const std::string& state) {
  // An empty name leaves the animator as it is, and animators lacking the state are passed over.
  if (!state.empty() && animator.HasState(state)) animator.Play(state);
}

void CustomParticleColliderBehaviour::TryPlayParticles(engine::ParticleSystem& particles, bool isOn) {
  particles.Emission = isOn;
  if (isOn) {
    particles.Play();
  } else {
    particles.Stop();
  }
}
