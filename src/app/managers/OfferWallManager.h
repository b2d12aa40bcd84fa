#pragma once
#include "app/managers/Manager.h"

/// Hands out what the offer wall has paid.
class OfferWallManager : public Manager {
 public:
  using Manager::Manager;
};
