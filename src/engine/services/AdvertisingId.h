#pragma once
#include <string>

#include "engine/tasks/Task.h"

namespace engine {

/// The phone's id for advertisers, which the player may limit or renew.
class AdvertisingId : public Lived {
 public:
  struct Answer {
    std::string Id;
    bool IsLimited = false;  ///< the player allows no tracking
    std::string Error;
  };
  virtual Task<Answer> Request() = 0;
};

}  // namespace engine
