#pragma once
#include "app/managers/Manager.h"

/// What the game remembers for each player on this device.
class PlayerPrefsManager : public Manager {
 public:
  using Manager::Manager;
};
