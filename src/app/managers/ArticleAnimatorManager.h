#pragma once
#include "app/managers/Manager.h"

/// Lets articles fly to their counters.
class ArticleAnimatorManager : public Manager {
 public:
  using Manager::Manager;
};
