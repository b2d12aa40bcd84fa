#pragma once
#include "app/managers/Manager.h"

/// Opens, finds and closes popups.
class PopupManager : public Manager {
 public:
  using Manager::Manager;
};
