#pragma once
#include "app/startup/GameApplication.h"

inline GameApplication& RunningGame() { return GameApplication::Of(*VornethBehavior<PresentationContext>::Context()); }
