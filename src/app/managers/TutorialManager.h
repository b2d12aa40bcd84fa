#pragma once
#include "app/managers/Manager.h"

/// Runs the sequences of the tutorial.
class TutorialManager : public Manager {
 public:
  using Manager::Manager;
};
