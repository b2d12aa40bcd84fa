#pragma once
#include "app/managers/Manager.h"

/// Passes taps and the back key on.
class InputManager : public Manager {
 public:
  using Manager::Manager;
};
