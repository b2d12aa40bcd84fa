/*
 * Controls groups of particles by channel: InitVfx silences them on Awake, VfxEvent then applies
 * one channel's action, and StopLooping ends the loops.
 */
#include "world/animation/AnimationEventVFXBehaviour.h"

using engine::ParticleStop;

void AnimationEventVFXBehaviour::InitVfx() {
  for (const VfxChannel& channel : VfxList) {
    for (const auto& particles : channel.ParticleSystemAssets) {
      if (!particles) continue;
      // IsLoop only leaves the system's own setting alone; it does not turn looping on.
      if (!channel.IsLoop) particles->Loop = false;
      particles->PlayOnAwake = false;
      particles->Stop(true, ParticleStop::StopEmittingAndClear);
    }
  }
}

void AnimationEventVFXBehaviour::VfxEvent(int listID) {
  // The number is an index into VfxList.
  if (listID < 0 || listID >= std::ssize(VfxList)) return;
  const VfxChannel& channel = VfxList[listID];
  for (const auto& particles : channel.ParticleSystemAssets) {
    if (!particles) continue;
    // ActionID is a plain int, and values other than these three do nothing.
    switch (channel.ActionID) {
      case VfxChannel::StopAndClear: particles->Stop(true, ParticleStop::StopEmittingAndClear); break;
      case VfxChannel::Stop: particles->Stop(); break;
      case VfxChannel::Play: particles->Play(); break;
    }
  }
}

void AnimationEventVFXBehaviour::StopLooping() {
  for (const VfxChannel& channel : VfxList) {
    for (const auto& particles : channel.ParticleSystemAssets) {
      if (particles) particles->Loop = false;
    }
  }
}
