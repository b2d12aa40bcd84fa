#pragma once
#include "app/managers/Manager.h"

/// Rewarded videos.
class AdSdkManager : public Manager {
 public:
  using Manager::Manager;
};
