/*
 * Makes component and asset classes known by type, ties two sound file endings to their loader and
 * gives the event system the raycaster of the world.
 */
#include "engine/animation/RegisterMotion.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/SkeletonGraphic.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/audio/AudioSource.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "engine/world/NavigationAgent.h"
#include "engine/world/ParticleGraphic.h"
#include "engine/world/ParticleRenderer.h"
#include "engine/world/WorldRaycaster.h"

namespace engine {

void RegisterMotion() {
  RegisterComponents<Animator, ClipPlayer, SkeletonGraphic, TimelinePlayer>();
  RegisterComponents<AudioSource, BoxCollider, Camera, MeshCollider, NavigationAgent>();
  RegisterComponents<ParticleGraphic, ParticleRenderer, ParticleSystem>();
  RegisterAssets<AnimationClip, AnimationTrack, AnimatorController, AudioMixerGroup, SkeletonDataAsset,
                 TimelineAsset>();
  Engine& engine = Engine::Get();
  // Both endings share one loader, which looks at the extension again to choose how it reads the
  // file.
  engine.GetResources().AddLoader(".ogg", &AudioClip::Load);
  engine.GetResources().AddLoader(".wav", &AudioClip::Load);
  // The address is that of the engine's own service; no second raycaster is made here.
  EventSystem::AddRaycaster(&engine.Service<WorldRaycaster>());
}

}  // namespace engine
