#pragma once
#include <string>

#include "engine/core/Listeners.h"

namespace engine {

/// Says which advertisement brought the player.
class InstallAttribution : public Lived {
 public:
  virtual void Start(std::string playerId) = 0;
  /// Of this installation.
  virtual std::string Id() const = 0;

  /// A JSON object, once after the start.
  Listeners<const std::string&> ConversionDataReceived;
};

}  // namespace engine
