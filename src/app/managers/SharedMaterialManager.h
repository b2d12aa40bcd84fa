#pragma once
#include "app/managers/Manager.h"

/// Materials that many pictures share.
class SharedMaterialManager : public Manager {
 public:
  using Manager::Manager;
};
