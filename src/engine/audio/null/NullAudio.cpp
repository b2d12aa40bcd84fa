/*
 * Moves the mixer on by the unscaled frame time at each frame's end, so sounds run out unheard.
 */
#include "engine/audio/null/NullAudio.h"

#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"

namespace engine {

NullAudio::NullAudio(AudioMixer& mixer) : _mixer(mixer) {
  Engine::Get().OnStage(FrameStage::End, Bind<&NullAudio::Listen>(this));
}

void NullAudio::Listen() { _mixer.Skip(Time::UnscaledFrameTime()); }

}  // namespace engine
