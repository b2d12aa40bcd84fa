#include "engine/audio/null/NullAudio.h"

#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"

namespace engine {

NullAudio::NullAudio(AudioMixer& mixer) : _mixer(mixer) {
  Engine::Get().OnStage(FrameStage::End, Bind<&NullAudio::Listen>(this));
}

void NullAudio::Listen() {
  _heard.resize(static_cast<std::size_t>(Time::UnscaledFrameTime() * AudioMixer::Frequency) * 2);
  _mixer.Mix(_heard);
}

}  // namespace engine
