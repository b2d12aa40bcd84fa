#pragma once
#include "app/managers/Manager.h"

/// Info windows made of modules.
class ModularInfoManager : public Manager {
 public:
  using Manager::Manager;
};
