#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/audio/AudioSource.h"
#include "framework/application/VornethBehavior.h"

/// Plays the playlist of the game data round and round, as long as its object is active.
class MusicManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<engine::Ref<engine::AudioClip>> AudioClips;

  void Start() override;
  void LateUpdate() override;
  void SetActive(bool isActive) { Object().SetActive(isActive); }
  /// The piece goes on unheard.
  void SetMuted(bool isMuted) { _audioSource->Mute = isMuted; }
  void PlayNext();

 private:
  void LoadPlaylist();

  engine::Ref<engine::AudioSource> _audioSource;
  std::vector<std::string> _playlist;  ///< the clips of all tracks, in their order
  std::size_t _next = 0;

  BOOST_DESCRIBE_CLASS(MusicManagerBehaviour, (), (AudioClips), (), ())
};
