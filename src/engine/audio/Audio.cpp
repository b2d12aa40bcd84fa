/*
 * Feeds the mixer to a silent device first, and to the loudspeaker on demand.
 */
#include "engine/audio/Audio.h"

#include "engine/audio/null/NullAudio.h"
#include "engine/audio/sdl/SdlAudio.h"
#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"

namespace engine {

Audio& Audio::Get() { return Engine::Get().Service<Audio>(); }

Audio::Audio() : _device(std::make_unique<NullAudio>(Mixer)) {}

bool Audio::OpenLoudspeaker() {
  try {
    // The new device is built before the old one is let go, so a failure leaves the old one at
    // work.
    _device = std::make_unique<SdlAudio>(Mixer);
    return true;
  } catch (const std::exception& failure) {
    Logger::Write(LogType::Warning, std::string("No sound: ") + failure.what());
    return false;
  }
}

}  // namespace engine
