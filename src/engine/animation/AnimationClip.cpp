/*
 * Readies a loaded clip by sorting its events and filling in a missing length.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>

namespace engine {

void AnimationClip::OnLoad() {
  std::stable_sort(Events.begin(), Events.end(),
                   [](const ClipEvent& left, const ClipEvent& right) { return left.Time < right.Time; });
  if (Length > 0) return;
  // Last keys at 0.8 and an event at 1.2 give 1.2.
  for (const ClipCurve& curve : Curves) {
    if (!curve.IsEmpty()) Length = std::max(Length, curve.Keys.back().Time);
  }
  if (!Events.empty()) Length = std::max(Length, Events.back().Time);
}

}  // namespace engine
