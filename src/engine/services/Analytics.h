#pragma once
#include <string>

#include "engine/core/Ref.h"

namespace engine {

/// The cloud's own count of events, beside those that the game server gets.
class Analytics : public Lived {
 public:
  /// `json`: an object with the event's values.
  virtual void Send(std::string event, std::string json) = 0;
};

}  // namespace engine
