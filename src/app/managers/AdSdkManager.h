#pragma once
#include "app/managers/Manager.h"

/// Rewarded videos.
class AdSdkManager : public Manager {
 public:
  using Manager::Manager;

  /// For developers: every video fails at once.
  bool AlwaysFailAd = false;
};
