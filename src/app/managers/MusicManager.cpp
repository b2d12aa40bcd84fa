/*
 * Keeps the music object active only while music is enabled and no ad overlay mutes it. The two
 * flags are stored apart, so the end of an ad brings back the earlier setting. Flags set before a
 * behaviour is registered take effect at registration.
 */
#include "app/managers/MusicManager.h"

#include "app/audio/AudioBehaviours.h"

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
  if (_activeBehaviour) _activeBehaviour->Object().SetActive(_enabled && !_videoRewardMute);
}
