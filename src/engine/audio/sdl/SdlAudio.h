#pragma once
#include <cstdint>

#include "engine/audio/Audio.h"

namespace engine {

/// The machine's loudspeaker. Throws when there is none.
class SdlAudio : public AudioDevice {
 public:
  explicit SdlAudio(AudioMixer& mixer);
  ~SdlAudio() override;

 private:
  std::uint32_t _device = 0;
};

}  // namespace engine
