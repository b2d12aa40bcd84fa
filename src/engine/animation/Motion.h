#pragma once
#include "engine/tweens/TweenList.h"

namespace engine {

/// All that moves by itself, once a frame and in this order: tweens.
struct Motion : Lived {
  Motion();
  void Step();

  TweenList Tweens;
};

}  // namespace engine
