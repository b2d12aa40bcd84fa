/*
 * Decides whether sounds may play and passes clips on to the registered behaviour or to sources on
 * scene objects. The setting and the video mute are kept apart and joined in
 * UpdateBehaviourActive, which runs after each change and upon registration, so settings made
 * before the behaviour exists still reach it.
 */
#include "app/audio/SoundManager.h"

#include "app/audio/SoundManagerBehaviour.h"
#include "app/presentation/AssetManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GenericAudioClipDefinition.h"

bool SoundManager::Enabled() const { return _activeBehaviour && _activeBehaviour->IsSoundActive(); }

void SoundManager::SetEnabled(bool isEnabled) {
  _enabled = isEnabled;
  UpdateBehaviourActive();
}

void SoundManager::SetAdOverlayMute(bool isMuted) {
  _videoRewardMute = isMuted;
  UpdateBehaviourActive();
}

void SoundManager::RegisterBehaviour(SoundManagerBehaviour& behaviour) {
  _activeBehaviour = &behaviour;
  UpdateBehaviourActive();
}

void SoundManager::UpdateBehaviourActive() {
  // With the setting on, a video silences sounds, and its end restores them without touching
  // _enabled.
  if (_activeBehaviour) _activeBehaviour->SetSoundsActive(_enabled && !_videoRewardMute);
}

void SoundManager::PlayAudioClip(const std::string& fileName) {
  // GetClipFileName gives an empty name for an unknown key and has already logged it, so nothing
  // more is reported here.
  if (fileName.empty()) return;
  const engine::Ref<engine::AudioClip> clip = Context().AssetManager->GetAudioClip(fileName);
  if (!clip) return Log::Warning("Clip file not found: " + fileName, "Audio");
  PlayAudioClip(clip);
}

void SoundManager::PlayAudioClip(const engine::Ref<engine::AudioClip>& clip) {
  // Enabled also proves that _activeBehaviour is set.
  if (Enabled()) _activeBehaviour->PlaySound(clip);
}

void SoundManager::PlayAudioClipSpatial(const std::string& fileName, engine::SceneObject& target, bool loop) {
  if (fileName.empty() || !Enabled()) return;
  engine::AudioSource& source = SourceOf(target);
  source.Clip = Context().AssetManager->GetAudioClip(fileName);
  source.Loop = loop;
  source.Play();
}

void SoundManager::PlayOneShotSpatial(const std::string& fileName, engine::SceneObject& target) {
  if (fileName.empty() || !Enabled()) return;
  if (const auto clip = Context().AssetManager->GetAudioClip(fileName)) SourceOf(target).PlayOneShot(clip);
}

std::string SoundManager::GetClipFileName(GenericAudioClip key) const {
  // The enumerator's own name is the key into the game data, so renaming one breaks its lookup.
  const std::string name(reflect::TypeOf<GenericAudioClip>().NameOf(static_cast<std::int64_t>(key)));
  if (const auto definition = Context().Definitions().GetGenericAudioClipDefinition(name)) return definition->FileName;
  Log::Warning("Clip definition not found: " + name, "Audio");
  return {};
}

// Uses _activeBehaviour unchecked: callers must have passed Enabled first.
engine::AudioSource& SoundManager::SourceOf(engine::SceneObject& target) const {
  auto& source = target.GetOrAddComponent<engine::AudioSource>();
  source.OutputGroup = _activeBehaviour->MixerGroup;
  return source;
}
