#pragma once
#include "engine/core/Maths.h"

namespace engine {

struct Ray {
  Vector3 Origin{0, 0, 0};
  Vector3 Direction{0, 0, 1};  ///< of length 1

  Vector3 At(float distance) const { return Origin + Direction * distance; }
};

}  // namespace engine
