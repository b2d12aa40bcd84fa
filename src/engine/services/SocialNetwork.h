#pragma once
#include "engine/tasks/Task.h"

namespace engine {

/// The social network that hears of each start of the game.
class SocialNetwork : public Lived {
 public:
  virtual bool IsInitialized() const = 0;
  /// Done when the attempt has ended, well or not.
  virtual Task<> Initialize() = 0;
  virtual void ReportActivation() = 0;
};

}  // namespace engine
