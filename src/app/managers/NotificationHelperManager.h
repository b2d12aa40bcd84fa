#pragma once
#include "app/managers/Manager.h"

/// Counts what waits behind each button.
class NotificationHelperManager : public Manager {
 public:
  using Manager::Manager;
};
