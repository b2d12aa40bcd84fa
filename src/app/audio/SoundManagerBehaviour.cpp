#include "app/audio/SoundManagerBehaviour.h"

#include "app/audio/SoundManager.h"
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
  MixerGroup->SetLevel(VolumePropertyName, _isSoundActive ? 0 : SilentDecibels);
}

void SoundManagerBehaviour::OnFocusChanged(bool hasFocus) {
  if (hasFocus) UpdateMixerVolume();
}

void SoundManagerBehaviour::PlaySound(const engine::Ref<engine::AudioClip>& clip) {
  if (!_isSoundActive) return;
  if (_audioSource->IsPlaying()) return _audioSource->PlayOneShot(clip);
  _audioSource->Clip = clip;
  _audioSource->Play();
}
