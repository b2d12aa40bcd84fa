#pragma once
#include "app/managers/Manager.h"

/// Watches jobs that appear and expire.
class ActiveJobManager : public Manager {
 public:
  using Manager::Manager;
};
