#pragma once
#include "graph/tween/OstrelTween.h"

namespace engine {
class Graphic;
}

namespace Ostrel {

/// Movements for code, started at once. With `speed` the time is a speed. A relative tween adds to the value that it
/// found; what has gone is left alone.
struct OstrelTweenExtensions {
  using Target = engine::Ref<engine::Transform>;

  static OstrelTween::Pointer OstrelMove(const Target& target, engine::Vector3 position, float time, bool speed);
  static OstrelTween::Pointer OstrelLocalMove(const Target& target, engine::Vector3 position, float time, bool speed);
  /// To Euler angles in degrees.
  static OstrelTween::Pointer OstrelRotate(const Target& target, engine::Vector3 degrees, float time, bool speed);
  static OstrelTween::Pointer OstrelLocalRotate(const Target& target, engine::Vector3 degrees, float time, bool speed);
  static OstrelTween::Pointer OstrelColor(const engine::Ref<engine::Graphic>& target, engine::Color color, float time);
};

}  // namespace Ostrel
