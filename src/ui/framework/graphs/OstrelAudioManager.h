#pragma once
#include <map>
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

/// Lets graphs play the clips of a player by name, always at the player's own volume. All instances share the player.
class OstrelAudioManager : public Ostrel::IAudioManager {
 public:
  OstrelAudioManager() = default;
  explicit OstrelAudioManager(engine::Ref<IAudioPlayable> player) {
    Register(std::move(player));
    for (const auto& clip : _ostrelAudioPlayable->AudioClips()) _namedAudioClips.emplace(clip->Name, clip);
  }

  /// The clips that an instance knows stay those of the player it was made with.
  static void Register(engine::Ref<IAudioPlayable> player) { _ostrelAudioPlayable = std::move(player); }

  void PlayAudio(const std::string& name, float) override {
    const auto found = _namedAudioClips.find(name);
    if (found != _namedAudioClips.end()) _ostrelAudioPlayable->PlayAudioClip(found->second);
  }
  bool HasAudio(const std::string& name) const override { return _namedAudioClips.contains(name); }

  std::vector<std::string> GetAudioNames() const override {
    std::vector<std::string> names;
    if (!_ostrelAudioPlayable) return names;
    for (const auto& clip : _ostrelAudioPlayable->AudioClips()) names.push_back(clip->Name);
    return names;
  }

 private:
  static inline engine::Ref<IAudioPlayable> _ostrelAudioPlayable;
  std::map<std::string, engine::Ref<engine::AudioClip>> _namedAudioClips;
};
