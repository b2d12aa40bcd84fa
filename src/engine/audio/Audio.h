#pragma once
#include <memory>

#include "engine/audio/AudioMixer.h"
#include "engine/core/Ref.h"

namespace engine {

/// What plays the mixed sound. sdl/ has the loudspeaker; null/ lets time pass in silence.
class AudioDevice {
 public:
  virtual ~AudioDevice() = default;
};

/// The sound of the game. Silent until somebody opens the loudspeaker.
class Audio : public Lived {
 public:
  static Audio& Get();

  Audio();
  /// False when the machine has none: then the game stays silent, and the log says why.
  bool OpenLoudspeaker();

  AudioMixer Mixer;

 private:
  std::unique_ptr<AudioDevice> _device;
};

}  // namespace engine
