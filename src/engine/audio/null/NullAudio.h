#pragma once
#include <vector>

#include "engine/audio/Audio.h"

namespace engine {

/// For tests and machines without sound: hears what the frame's time is worth, and keeps it to itself.
class NullAudio : public AudioDevice, public Lived {
 public:
  explicit NullAudio(AudioMixer& mixer);

 private:
  void Listen();

  AudioMixer& _mixer;
  std::vector<float> _heard;
};

}  // namespace engine
