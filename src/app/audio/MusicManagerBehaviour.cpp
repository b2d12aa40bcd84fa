/*
 * Feeds one audio source from a playlist gathered from the game data, one clip after another.
 * Start fetches the source, builds the list and then reports to the manager; from then on
 * LateUpdate asks for the next clip in each frame that finds the source silent.
 */
#include "app/audio/MusicManagerBehaviour.h"

#include "app/audio/MusicManager.h"
#include "framework/logging/Log.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/MusicPlaylistDefinition.h"

void MusicManagerBehaviour::Start() {
  _audioSource = &Object().GetOrAddComponent<engine::AudioSource>();
  _audioSource->Loop = false;
  _audioSource->PlayOnAwake = false;  // switched on again, it goes on with the next clip
  LoadPlaylist();
  // Comes last, since SetMuted uses _audioSource unchecked and the manager may call it from here
  // on.
  Context()->MusicManager->RegisterBehaviour(*this);
}

void MusicManagerBehaviour::LoadPlaylist() {
  std::vector<Row<MusicPlaylistDefinition>> tracks = Context()->Definitions().Get<MusicPlaylistDefinition>();
  std::ranges::stable_sort(tracks, {}, [](const auto& track) { return track->Id; });
  for (const auto& track : tracks) std::ranges::copy(track->SoundList(), std::back_inserter(_playlist));
}

void MusicManagerBehaviour::LateUpdate() {
  if (_audioSource && !_audioSource->IsPlaying()) PlayNext();
}

void MusicManagerBehaviour::PlayNext() {
  // Guards the index below and the modulo by zero.
  if (_playlist.empty()) return;
  const std::string& name = _playlist[_next];
  // Moves on before the clip is looked up, so a missing one is passed over next time. With three
  // names, 2 wraps to 0.
  _next = (_next + 1) % _playlist.size();
  const auto clip = std::find_if(AudioClips.begin(), AudioClips.end(),
                                 [&](const auto& candidate) { return candidate && candidate->Name == name; });
  if (clip == AudioClips.end()) {
    return Log::Warning("Audio clip: " + name + " does not exists in the music track list", "MusicManagerBehaviour");
  }
  _audioSource->Clip = *clip;
  _audioSource->Play();
}
