#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"

inline GameApplication& RunningGame() { return GameApplication::Of(*VornethBehavior<PresentationContext>::Context()); }
