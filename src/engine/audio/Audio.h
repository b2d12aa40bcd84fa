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
  /// Stays silent, with a warning in the log, when the machine has no sound.
  void OpenLoudspeaker();

  AudioMixer Mixer;

 private:
  std::unique_ptr<AudioDevice> _device;
};

}  // namespace engine
