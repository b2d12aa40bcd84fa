/*
 * Hands both audio components to the engine's registration in one call.
 */
#include "app/audio/MusicManagerBehaviour.h"
#include "app/audio/SoundManagerBehaviour.h"

void RegisterAppAudio() { engine::RegisterComponents<MusicManagerBehaviour, SoundManagerBehaviour>(); }
