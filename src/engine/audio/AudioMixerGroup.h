#pragma once
#include <string>

#include "engine/resources/Asset.h"

namespace engine {

/// Sources that are heard together: {"Type": "AudioMixerGroup", "LevelName": "SoundVolume"}
class AudioMixerGroup : public Asset {
 public:
  std::string LevelName = "SoundVolume";
  float Level = 0;  ///< in decibels; silent from -80 down

  /// False when the level has another name.
  bool SetLevel(const std::string& name, float decibels);
  /// What the samples are multiplied by.
  float Loudness() const;
  BOOST_DESCRIBE_CLASS(AudioMixerGroup, (), (LevelName, Level), (), ())
};

}  // namespace engine
