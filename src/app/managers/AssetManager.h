#pragma once
#include "app/managers/Manager.h"

/// Loads sprites and other pictures by id.
class AssetManager : public Manager {
 public:
  using Manager::Manager;
};
