/*
 * Evaluates a curve with a cubic between the two keys around the time.
 */
#include "engine/animation/AnimationCurve.h"

#include <algorithm>

namespace engine {

float AnimationCurve::Evaluate(float time) const {
  if (Keys.empty()) return 0;
  // The first key later than the time. A key at exactly this time is the left one, so the length
  // below is above 0 even when two keys share a time.
  const auto right =
      std::upper_bound(Keys.begin(), Keys.end(), time, [](float t, const CurveKey& key) { return t < key.Time; });
  if (right == Keys.begin()) return Keys.front().Value;
  if (right == Keys.end()) return Keys.back().Value;
  const auto left = right - 1;
  const float length = right->Time - left->Time;
  const float t = (time - left->Time) / length;
  const float rise = right->Value - left->Value;
  // A slope becomes a rise over this stretch: 2 per second over 0.5 seconds gives 1.
  const float out = left->OutTangent ? *left->OutTangent * length : rise;
  const float in = right->InTangent ? *right->InTangent * length : rise;
  // The cubic through both values with these slopes.
  return left->Value + t * (out + t * (3 * rise - 2 * out - in + t * (out + in - 2 * rise)));
}

}  // namespace engine
