#pragma once
#include "app/managers/Manager.h"

/// Leads from screen to screen.
class ScreenNavigatorManager : public Manager {
 public:
  using Manager::Manager;
};
