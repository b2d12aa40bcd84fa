#pragma once
#include "app/managers/Manager.h"

/// Watches the trains on their trips.
class ActiveTrainManager : public Manager {
 public:
  using Manager::Manager;
};
