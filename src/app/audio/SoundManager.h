#pragma once
#include <string>

#include "app/presentation/Manager.h"
#include "model/definitions/GenericAudioClip.h"

namespace engine {
class AudioClip;
class AudioSource;
class SceneObject;
}  // namespace engine
class SoundManagerBehaviour;

/// Plays the sounds of the game; none before its component is there.
class SoundManager : public Manager {
 public:
  using Manager::Manager;

  /// Whether sounds are heard now.
  bool Enabled() const;
  /// The player's setting.
  void SetEnabled(bool isEnabled);
  /// While a video covers the game.
  void SetAdOverlayMute(bool isMuted);
  void RegisterBehaviour(SoundManagerBehaviour& behaviour);
  void UpdateBehaviourActive();

  void PlayAudioClip(GenericAudioClip key) { PlayAudioClip(GetClipFileName(key)); }
  void PlayAudioClip(const std::string& fileName);
  void PlayAudioClip(const engine::Ref<engine::AudioClip>& clip);
  /// From the target's own source, in place of what that plays.
  void PlayAudioClipSpatial(GenericAudioClip key, engine::SceneObject& target, bool loop = false) {
    PlayAudioClipSpatial(GetClipFileName(key), target, loop);
  }
  void PlayAudioClipSpatial(const std::string& fileName, engine::SceneObject& target, bool loop = false);
  /// From the target's own source, over what that plays.
  void PlayOneShotSpatial(GenericAudioClip key, engine::SceneObject& target) {
    PlayOneShotSpatial(GetClipFileName(key), target);
  }
  void PlayOneShotSpatial(const std::string& fileName, engine::SceneObject& target);
  /// Empty when the game data has none.
  std::string GetClipFileName(GenericAudioClip key) const;

 private:
  engine::AudioSource& SourceOf(engine::SceneObject& target) const;

  bool _enabled = false;
  bool _videoRewardMute = false;
  engine::Ref<SoundManagerBehaviour> _activeBehaviour;
};
