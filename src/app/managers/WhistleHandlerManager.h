#pragma once
#include "app/managers/Manager.h"

/// The whistles that the player collects.
class WhistleHandlerManager : public Manager {
 public:
  using Manager::Manager;
};
