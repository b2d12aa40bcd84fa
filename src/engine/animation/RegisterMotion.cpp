#include "engine/animation/RegisterMotion.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/audio/AudioSource.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/world/Camera.h"

namespace engine {

void RegisterMotion() {
  RegisterComponents<Animator, AudioSource, Camera, ClipPlayer, TimelinePlayer>();
  RegisterAssets<AnimationClip, AnimationTrack, AnimatorController, AudioMixerGroup, TimelineAsset>();
  Resources& resources = Engine::Get().GetResources();
  resources.AddLoader(".ogg", &AudioClip::Load);
  resources.AddLoader(".wav", &AudioClip::Load);
}

}  // namespace engine
