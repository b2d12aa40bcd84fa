/*
 * Plays interface sounds through one source and sets the mixer level that opens or silences the
 * sound group. The level is written again on each state query and whenever focus or the running
 * state returns.
 */
#include "app/audio/SoundManagerBehaviour.h"

#include "app/audio/SoundManager.h"
#include "engine/frame/Time.h"
#include "engine/window/WindowNotices.h"

void SoundManagerBehaviour::Start() {
  _audioSource = &Object().GetOrAddComponent<engine::AudioSource>();
  Context()->SoundManager->RegisterBehaviour(*this);
  engine::WindowNotices::Get().FocusChanged.Add(engine::Bind<&SoundManagerBehaviour::OnFocusChanged>(this));
  engine::WindowNotices::Get().PauseChanged.Add(engine::Bind<&SoundManagerBehaviour::OnPauseChanged>(this));
}

void SoundManagerBehaviour::SetSoundsActive(bool isActive) {
  _isSoundActive = isActive;
  UpdateMixerVolume();
}

bool SoundManagerBehaviour::IsSoundActive() const {
  UpdateMixerVolume();
  return _isSoundActive;
}

void SoundManagerBehaviour::UpdateMixerVolume() const {
  constexpr float SilentDecibels = -80;
  // Zero decibels leaves the group at its normal loudness.
  MixerGroup->SetLevel(VolumePropertyName, _isSoundActive ? 0 : SilentDecibels);
}

void SoundManagerBehaviour::OnFocusChanged(bool hasFocus) {
  if (hasFocus) UpdateMixerVolume();
}

bool SoundManagerBehaviour::HasJustBegun(const engine::AudioClip& clip) {
  constexpr double Together = 0.1;
  const double now = engine::Time::Real();
  const auto [last, isFirst] = _begunAt.try_emplace(&clip, now);
  // A first entry holds the present time itself, so isFirst keeps it from counting as a repeat.
  if (!isFirst && now - last->second < Together) return true;
  // Refused repeats leave the time alone: of calls at 0, 0.06 and 0.12 seconds, only the second is
  // refused.
  last->second = now;
  return false;
}

void SoundManagerBehaviour::PlaySound(const engine::Ref<engine::AudioClip>& clip) {
  if (!_isSoundActive) return;
  // Asked before the branch, so that a clip started by Play is also noted.
  const bool hasJustBegun = HasJustBegun(*clip);
  if (!_audioSource->IsPlaying()) {
    _audioSource->Clip = clip;
    _audioSource->Play();
  } else if (!hasJustBegun) {
    _audioSource->PlayOneShot(clip);
  }
}
