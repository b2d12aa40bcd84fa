#pragma once
#include "engine/audio/Audio.h"

namespace engine {

/// For tests and machines without sound: sounds last as long as they should, and nobody hears them.
class NullAudio : public AudioDevice, public Lived {
 public:
  explicit NullAudio(AudioMixer& mixer);

 private:
  void Listen();

  AudioMixer& _mixer;
};

}  // namespace engine
