#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Ref.h"

namespace engine {

/// Hands a text to another program that the player picks.
class ShareSheet : public Lived {
 public:
  /// Of the phone's system; old ones cannot share.
  virtual std::int32_t SystemVersion() const = 0;
  virtual void Share(std::string text) = 0;
};

}  // namespace engine
