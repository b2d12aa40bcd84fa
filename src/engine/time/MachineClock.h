#pragma once
#include "engine/time/TimeSpan.h"

namespace engine {

/// How long the machine has been running, sleep included. Nobody sets this clock.
TimeSpan ReadMachineClock();

}  // namespace engine
