#include "engine/audio/sdl/SdlAudio.h"

#include <SDL.h>
#include <dlfcn.h>

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

void SayNothing(const char*, int, const char*, int, const char*, ...) {}

/// Without a sound device, the library below SDL writes a page about it to the terminal. SDL's own error is enough.
void HushAlsa() {
  using SetHandler = int (*)(decltype(&SayNothing));
  if (const auto set = reinterpret_cast<SetHandler>(::dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler")))
    set(&SayNothing);
}

}  // namespace

SdlAudio::SdlAudio(AudioMixer& mixer) {
  HushAlsa();
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) throw std::runtime_error(SDL_GetError());
  SDL_AudioSpec wanted{};
  wanted.freq = AudioMixer::Frequency;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.userdata = &mixer;
  wanted.callback = [](void* target, Uint8* stream, int size) {
    const std::span output(reinterpret_cast<float*>(stream), static_cast<std::size_t>(size) / sizeof(float));
    try {
      static_cast<AudioMixer*>(target)->Mix(output);
    } catch (const std::exception&) {  // must not pass through the library, which is written in C
      std::ranges::fill(output, 0.0f);
    }
  };
  _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (_device == 0) {
    const std::string failure = SDL_GetError();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    throw std::runtime_error(failure);
  }
  SDL_PauseAudioDevice(_device, 0);
}

SdlAudio::~SdlAudio() {
  SDL_CloseAudioDevice(_device);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace engine
