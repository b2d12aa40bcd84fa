#pragma once
#include "app/managers/Manager.h"

/// Plays visual effects.
class VfxManager : public Manager {
 public:
  using Manager::Manager;
};
