#pragma once
#include "app/managers/Manager.h"

/// Asks for consent to tracking.
class TrackingAuthorizationManager : public Manager {
 public:
  using Manager::Manager;
};
