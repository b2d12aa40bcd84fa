#pragma once
#include "app/managers/Manager.h"

/// Knows the screens and which one is shown.
class ScreenManager : public Manager {
 public:
  using Manager::Manager;
};
