/*
 * Keeps two wishes, music on and muted for an ad, and applies both to the registered behaviour.
 * They can be set before a behaviour exists, because registering applies them. An ad only mutes,
 * so the behaviour stays active under it.
 */
#include "app/audio/MusicManager.h"

#include "app/audio/MusicManagerBehaviour.h"

// Tells the behaviour's real state, so it is false before registration even if music is switched
// on.
bool MusicManager::Enabled() const { return _activeBehaviour && _activeBehaviour->IsActiveAndEnabled(); }

void MusicManager::SetEnabled(bool isEnabled) {
  _enabled = isEnabled;
  UpdateBehaviourActive();
}

void MusicManager::SetAdOverlayMute(bool isMuted) {
  _videoRewardMute = isMuted;
  UpdateBehaviourActive();
}

void MusicManager::RegisterBehaviour(MusicManagerBehaviour& behaviour) {
  _activeBehaviour = &behaviour;
  UpdateBehaviourActive();
}

void MusicManager::UpdateBehaviourActive() {
  if (!_activeBehaviour) return;
  _activeBehaviour->SetActive(_enabled);
  _activeBehaviour->SetMuted(_videoRewardMute);
}
