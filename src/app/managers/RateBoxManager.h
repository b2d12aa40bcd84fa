#pragma once
#include "app/managers/Manager.h"

/// Asks the player to rate the game.
class RateBoxManager : public Manager {
 public:
  using Manager::Manager;
};
