#pragma once
#include <string>

#include "engine/core/Ref.h"

namespace engine {

/// Reports of the game's sudden ends, with what is set here.
class CrashReports : public Lived {
 public:
  virtual void SetUserId(std::string id) = 0;
  virtual void SetValue(std::string name, std::string value) = 0;
};

}  // namespace engine
