#pragma once
#include "app/managers/Manager.h"

/// Plays its music.
class MusicManager : public Manager {
 public:
  using Manager::Manager;
};
