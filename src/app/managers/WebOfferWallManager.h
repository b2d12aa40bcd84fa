#pragma once
#include "app/managers/Manager.h"

/// The offer wall on the web.
class WebOfferWallManager : public Manager {
 public:
  using Manager::Manager;
};
