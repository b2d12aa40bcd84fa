#pragma once
#include "app/managers/Manager.h"

/// The settings that the player can change.
class SettingsManager : public Manager {
 public:
  using Manager::Manager;
  void LoadSavedValues() {}
};
