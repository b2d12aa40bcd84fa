#pragma once
#include <string>

#include "engine/core/Listeners.h"

namespace engine {

/// Messages that the game server sends to this device while the game is closed.
class PushMessages : public Lived {
 public:
  virtual void Start() = 0;

  /// The device's address for such messages, whenever there is a new one. It is a secret.
  Listeners<const std::string&> TokenReceived;
};

}  // namespace engine
