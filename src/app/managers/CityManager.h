#pragma once
#include "app/managers/Manager.h"

/// The city that the world shows.
class CityManager : public Manager {
 public:
  using Manager::Manager;
};
