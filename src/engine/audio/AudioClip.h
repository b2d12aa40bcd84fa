#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <vector>

#include "engine/resources/Asset.h"

namespace engine {

/// A sound: one or two channels, from -1 to 1.
struct SoundData {
  int Channels = 1;
  int Frequency = 48000;
  std::vector<float> Samples;  ///< channels side by side; of a packed sound as much as somebody has heard
  std::size_t PackedFrames = 0;
  /// Adds some more samples. False at the end.
  std::function<bool(std::vector<float>&)> Unpack = {};
  /// Only of a long packed sound, which keeps no more than its last second: Unpack goes on from this frame.
  std::function<void(std::size_t)> Seek = {};
  std::size_t FirstFrame = 0;  ///< where the samples begin

  std::size_t Frames() const { return Unpack ? PackedFrames : HeldFrames(); }
  /// Has these frames ready, up to the end of the sound.
  void Prepare(std::size_t from, std::size_t to);

 private:
  std::size_t HeldFrames() const { return Samples.size() / static_cast<std::size_t>(Channels); }
  void Forget(std::size_t before);
};

/// A sound file: ".wav" or ".ogg".
class AudioClip : public Asset {
 public:
  explicit AudioClip(SoundData data) : Data(std::make_shared<SoundData>(std::move(data))) {}
  /// Throws when the file is no such sound.
  static std::unique_ptr<Asset> Load(const std::filesystem::path& file);

  /// For the audio thread, which unpacks it and may outlive the clip.
  const std::shared_ptr<SoundData> Data;
};

}  // namespace engine
