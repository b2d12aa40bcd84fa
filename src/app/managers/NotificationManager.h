#pragma once
#include "app/managers/Manager.h"

/// The notices that wait for the player.
class NotificationManager : public Manager {
 public:
  using Manager::Manager;
};
