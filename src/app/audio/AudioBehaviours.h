#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/audio/AudioSource.h"
#include "framework/application/VornethBehavior.h"

/// The source of the interface's sounds, and the level of all sounds.
class SoundManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::AudioMixerGroup> MixerGroup;
  std::string VolumePropertyName = "SoundVolume";

  void Start() override;
  void SetSoundsActive(bool isActive);
  bool IsSoundActive() const { return _isSoundActive; }
  void PlaySound(const engine::Ref<engine::AudioClip>& clip);

 private:
  engine::Ref<engine::AudioSource> _audioSource;
  bool _isSoundActive = false;

  BOOST_DESCRIBE_CLASS(SoundManagerBehaviour, (), (MixerGroup, VolumePropertyName), (), ())
};

/// Plays the playlist of the game data round and round, as long as its object is active.
class MusicManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<engine::Ref<engine::AudioClip>> AudioClips;

  void Start() override;
  void LateUpdate() override;
  void PlayNext();

 private:
  void OnFocusChanged(bool hasFocus) { _audioSource->Mute = !hasFocus; }
  void OnPauseChanged(bool isPaused) { _audioSource->Mute = isPaused; }

  engine::Ref<engine::AudioSource> _audioSource;
  std::vector<std::string> _playlist;  ///< the clips of all tracks, in their order
  std::size_t _next = 0;

  BOOST_DESCRIBE_CLASS(MusicManagerBehaviour, (), (AudioClips), (), ())
};
