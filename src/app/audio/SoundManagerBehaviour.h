#pragma once
#include <map>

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
  bool IsSoundActive() const;
  /// Things that happen together make one sound of each kind, not one that is many times as loud.
  void PlaySound(const engine::Ref<engine::AudioClip>& clip);
  /// The mixer may have lost its level while the game was away.
  void UpdateMixerVolume() const;

 private:
  void OnFocusChanged(bool hasFocus);
  void OnPauseChanged(bool isPaused) { OnFocusChanged(!isPaused); }

  bool HasJustBegun(const engine::AudioClip& clip);

  engine::Ref<engine::AudioSource> _audioSource;
  std::map<const engine::AudioClip*, double> _begunAt;
  bool _isSoundActive = false;

  BOOST_DESCRIBE_CLASS(SoundManagerBehaviour, (), (MixerGroup, VolumePropertyName), (), ())
};
