#pragma once
#include "app/managers/Manager.h"

/// Plays the sounds of the game.
class SoundManager : public Manager {
 public:
  using Manager::Manager;
};
