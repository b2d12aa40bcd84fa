#pragma once
#include "app/managers/Manager.h"

/// Keeps the markers over world objects.
class MarkerManager : public Manager {
 public:
  using Manager::Manager;
};
