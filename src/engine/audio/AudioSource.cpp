/*
 * Starts a voice in the mixer for each sound and keeps a share of it, through which volume, pitch
 * and place reach a sound in play. Adjust writes these once at the start and again in every late
 * update, and drops voices that have ended.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/Audio.h"
#include "engine/world/Camera.h"

namespace engine {
namespace {

struct Loudness {
  float Left = 1;
  float Right = 1;
};

/// As the player hears something at this place: the camera is the ear.
Loudness HeardFrom(const AudioSource& source) {
  Ref<Camera> camera = Camera::Main();
  // Without a main camera the first active one listens; without any, both sides stay at full
  // strength.
  if (!camera) {
    const std::vector<Ref<Camera>> cameras = Camera::Active();
    if (cameras.empty()) return {};
    camera = cameras.front();
  }
  const Transform& ear = camera->GetTransform();
  const Vector3 way = source.GetTransform().Position() - ear.Position();
  const float distance = glm::length(way);
  const float range = std::max(source.MaxDistance - source.MinDistance, 1e-3f);
  // With distances 1 and 5, a source 3 away gets 0.5.
  const float strength = 1 - Clamp01((distance - source.MinDistance) / range);
  // From -1, wholly left, to 1, wholly right. Dividing by at least MinDistance draws close sounds
  // towards the middle.
  const float side = glm::dot(way, ear.Right()) / std::max({distance, source.MinDistance, 1e-3f});
  return {strength * std::min(1.0f, 1 - side), strength * std::min(1.0f, 1 + side)};
}

}  // namespace

void AudioSource::Play() {
  // Only the earlier clip ends; one-shots play on.
  for (Sound& sound : _sounds) {
    if (sound.IsOwn) sound.Voice->HasEnded = true;
  }
  StartSound(Clip, 1, true);
}

void AudioSource::PlayOneShot(const Ref<AudioClip>& clip, float volumeScale) { StartSound(clip, volumeScale, false); }

void AudioSource::StartSound(const Ref<AudioClip>& clip, float scale, bool isOwn) {
  if (!clip || !IsActiveAndEnabled()) return;
  const auto voice = std::make_shared<engine::Voice>();
  voice->Sound = clip->Data;
  _sounds.push_back({voice, scale, isOwn});
  // Before the mixer gets the voice, or it could start at the default loudness of 1.
  Adjust();
  Audio::Get().Mixer.Play(voice);
}

// The mixer holds its own share of each voice, so clearing the list alone would not silence it.
void AudioSource::Stop() {
  for (const Sound& sound : _sounds) sound.Voice->HasEnded = true;
  _sounds.clear();
}

bool AudioSource::IsPlaying() const {
  return std::any_of(_sounds.begin(), _sounds.end(), [](const Sound& sound) { return !sound.Voice->HasEnded; });
}

void AudioSource::Connect() {
  if (PlayOnAwake) Play();
}

void AudioSource::Disconnect() { Stop(); }

void AudioSource::LateUpdate() {
  if (!_sounds.empty()) Adjust();
}

void AudioSource::Adjust() {
  std::erase_if(_sounds, [](const Sound& sound) { return sound.Voice->HasEnded.load(); });
  const float volume = Mute ? 0 : Volume * (OutputGroup ? OutputGroup->Loudness() : 1);
  const Loudness heard = SpatialBlend > 0 ? HeardFrom(*this) : Loudness();
  for (const Sound& sound : _sounds) {
    sound.Voice->Left = volume * sound.Scale * std::lerp(1.0f, heard.Left, SpatialBlend);
    sound.Voice->Right = volume * sound.Scale * std::lerp(1.0f, heard.Right, SpatialBlend);
    sound.Voice->Pitch = Pitch;
    sound.Voice->Loops = Loop && sound.IsOwn;
  }
}

}  // namespace engine
