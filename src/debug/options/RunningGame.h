#pragma once
#include "app/startup/GameApplication.h"

inline GameApplication& RunningGame() {
  return dynamic_cast<GameApplication&>(*VornethBehavior<PresentationContext>::Context()->Application());
}
