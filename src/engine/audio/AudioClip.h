#pragma once
#include <filesystem>
#include <memory>
#include <vector>

#include "engine/resources/Asset.h"

namespace engine {

/// A sound in memory: one or two channels, from -1 to 1.
struct SoundData {
  int Channels = 1;
  int Frequency = 48000;
  std::vector<float> Samples;  ///< channels side by side

  std::size_t Frames() const { return Samples.size() / static_cast<std::size_t>(Channels); }
};

/// A sound file: ".wav" or ".ogg".
class AudioClip : public Asset {
 public:
  explicit AudioClip(SoundData data) : Data(std::make_shared<const SoundData>(std::move(data))) {}
  /// Throws when the file is no such sound.
  static std::unique_ptr<Asset> Load(const std::filesystem::path& file);

  float Length() const { return static_cast<float>(Data->Frames()) / static_cast<float>(Data->Frequency); }

  /// Shared with the audio thread, which may outlive the clip.
  const std::shared_ptr<const SoundData> Data;
};

}  // namespace engine
