/*
 * Turns a level in decibels, set by name, into a factor: -20 gives 0.1, 0 gives 1.
 */
#include "engine/audio/AudioMixerGroup.h"

#include <cmath>

namespace engine {

bool AudioMixerGroup::SetLevel(const std::string& name, float decibels) {
  if (name != LevelName) return false;
  Level = decibels;
  return true;
}

float AudioMixerGroup::Loudness() const { return Level <= -80 ? 0 : std::pow(10.0f, Level / 20); }

}  // namespace engine
