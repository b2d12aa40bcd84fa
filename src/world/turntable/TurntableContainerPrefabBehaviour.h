/*
 * Declares the train box together with two small helpers that sit on objects of its prefab: one
 * turns pointer clicks into an event, the other switches particles by rarity. The public
 * references and replacement lists are the prefab's data, which Init and the opening routine read.
 * A caller uses Init and then Play; after that a tap reaches the routine only through the flag
 * that OnContainerClick sets.
 */
#pragma once
#include "engine/events/SceneEvent.h"
#include "engine/graphics/Renderer.h"
#include "engine/ui/PointerEvents.h"
#include "engine/world/ParticleSystem.h"
#include "model/definitions/Rarity.h"
#include "model/values/RewardVO.h"
#include "world/turntable/TurntableBoxBehaviour.h"

class AnimationControllerBehaviour;
class AnimationEventVFXBehaviour;

// Passes a click on its object on to whoever has subscribed. The box switches this object off in
// Init and on again when it drops, which limits when it can be tapped.
class TurntableContainerClickBehaviour : public engine::Component, public engine::IPointerClickHandler {
 public:
  engine::SceneEvent<> OnClick;

  void OnPointerClick(engine::PointerEventData&) override { OnClick.Invoke(); }

  BOOST_DESCRIBE_CLASS(TurntableContainerClickBehaviour, (), (OnClick), (), ())
};

/// Particles that only the rarer trains come with.
class TurntableContainerParticleSelectorBehaviour : public engine::Component {
 public:
  Rarity MinimalRequiredRarity = Rarity::Common;

  void SwitchParticlesByRarity(Rarity containerRarity);

  BOOST_DESCRIBE_CLASS(TurntableContainerParticleSelectorBehaviour, (), (MinimalRequiredRarity), (), ())
};

/// Holds a locomotive: it lands, waits for a tap and bursts open.
class TurntableContainerPrefabBehaviour : public TurntableBoxBehaviour {
 public:
  struct OnCollectContainerClickedEvent : IEvent {};
  struct ParticleReplacement {
    // Both indices count from zero and must exist in ReplaceParticlesIn: the first picks an entry
    // of its VfxList, the second a particle system within that entry.
    int VfxChannelIndex = 0;
    int ParticleSystemIndex = 0;
    engine::Ref<engine::ParticleSystem> Replacement;

    BOOST_DESCRIBE_CLASS(ParticleReplacement, (), (VfxChannelIndex, ParticleSystemIndex, Replacement), (), ())
  };
  using ParticleReplacements = std::vector<ParticleReplacement>;

  engine::Ref<AnimationControllerBehaviour> OpenAnimationController;
  engine::Ref<TurntableContainerClickBehaviour> ContainerCollider;
  // Selectors are looked for among the children of each root, not on the root itself.
  std::vector<engine::Ref<engine::Transform>> ParticlesRoots;
  engine::Ref<AnimationEventVFXBehaviour> ReplaceParticlesIn;
  // Also serves any rarity that has no list of its own.
  ParticleReplacements CommonParticleReplacements;
  ParticleReplacements RareParticleReplacements;
  ParticleReplacements EpicParticleReplacements;
  ParticleReplacements LegendaryParticleReplacements;
  // The stage loads the locomotive under this transform before it calls Init, so it must be set in
  // the prefab.
  engine::Ref<engine::Transform> LocomotiveParent;

  /// The train is one of the player's. Without a locomotive the box opens all the same.
  void Init(TurntableControls controls, std::int32_t trainId, std::int32_t type,
            engine::Ref<engine::SceneObject> locomotive, const RewardVO& reward);
  void Play();
  // Only raises the flag, so repeated taps change nothing. The routine notices it at its next
  // check and does the opening itself.
  void OnContainerClick() { _containerOpened = true; }

 private:
  static constexpr float _dropAnimationSpeed = 1.5f;
  static constexpr float _waitAnimationSpeed = 1;
  static constexpr float _openAnimationSpeed = 1.5f;
  // Counted from the start of the opening and taken off the wait that follows, so it has to stay
  // shorter than the opening animation.
  static constexpr float _unveilSeconds = 0.45f;
  static constexpr float _admireSeconds = 1.25f;

  void SwitchParticleSystems(std::int32_t trainId);
  void ReplaceParticles(const ParticleReplacements& replacements);
  static void SwitchParticlesOnRoot(const engine::Transform& root, Rarity rarity);
  const ParticleReplacements& ReplacementsFor(Rarity rarity) const;
  engine::Routine DropAndOpen();
  void Open();

  engine::Ref<engine::SceneObject> _locomotive;
  // Init sets it anew from the auto open setting, and nothing sets it back to false during an
  // opening.
  bool _containerOpened = false;

  BOOST_DESCRIBE_CLASS(TurntableContainerPrefabBehaviour, (TurntableBoxBehaviour),
                       (OpenAnimationController, ContainerCollider, ParticlesRoots, ReplaceParticlesIn,
                        CommonParticleReplacements, RareParticleReplacements, EpicParticleReplacements,
                        LegendaryParticleReplacements, LocomotiveParent),
                       (), ())
};

/// Lets the wheels of a vehicle on the turntable turn, if it has a clip for that.
void LoopVehicleAnimation(const engine::SceneObject& vehicle);
