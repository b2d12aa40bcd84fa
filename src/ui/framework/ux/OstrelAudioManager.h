/*
 * Connects a player of audio clips to the graphs' audio interface, which knows clips by name. Each
 * question goes through Clips to the registered player, so nothing is cached and a changed clip
 * list counts at once.
 */
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "graph/runtime/OstrelCore.h"

class IAudioPlayable {
 public:
  virtual ~IAudioPlayable() = default;
  virtual std::vector<engine::Ref<engine::AudioClip>> AudioClips() const = 0;
  virtual void PlayAudioClip(const engine::Ref<engine::AudioClip>& clip) = 0;
};

/// Lets graphs play the clips of a player by name, always at the player's own volume.
class OstrelAudioManager : public Ostrel::IAudioManager {
 public:
  OstrelAudioManager() = default;
  explicit OstrelAudioManager(engine::Ref<IAudioPlayable> player) { Register(std::move(player)); }

  // Replaces the earlier player; until one is set there are no names and nothing plays.
  void Register(engine::Ref<IAudioPlayable> player) { _player = std::move(player); }

  void PlayAudio(const std::string& name, float) override {
    // A found clip proves that there is a player, since Clips is empty without one. An unknown
    // name is ignored.
    if (const engine::Ref<engine::AudioClip> clip = Find(name)) _player->PlayAudioClip(clip);
  }
  bool HasAudio(const std::string& name) const override { return static_cast<bool>(Find(name)); }

  std::vector<std::string> GetAudioNames() const override {
    std::vector<std::string> names;
    for (const auto& clip : Clips()) names.push_back(clip->Name);
    return names;
  }

 private:
  std::vector<engine::Ref<engine::AudioClip>> Clips() const {
    return _player ? _player->AudioClips() : std::vector<engine::Ref<engine::AudioClip>>();
  }

  // If two clips share a name, the first in the player's order wins.
  engine::Ref<engine::AudioClip> Find(const std::string& name) const {
    for (const auto& clip : Clips()) {
      if (clip->Name == name) return clip;
    }
    return {};
  }

  engine::Ref<IAudioPlayable> _player;
};
