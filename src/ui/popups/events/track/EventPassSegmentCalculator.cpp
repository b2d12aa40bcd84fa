/*
 * Interpolates a progress between the marks of two neighbouring columns to find its distance along
 * the track.
 */
#include "ui/popups/events/track/EventPassSegmentCalculator.h"

#include <algorithm>

float EventPassSegmentCalculator::GetProgressPosition(std::int32_t progress) const {
  if (progress == 0 || _milestones.size() < 2) return 0;
  const auto next = std::lower_bound(_milestones.begin() + 1, _milestones.end(), progress);
  const auto passed = static_cast<float>(next - _milestones.begin() - 1);
  if (next == _milestones.end()) return SegmentSize * passed;

  // With marks 0, 10 and 30 and segments of 100, a progress of 20 gives 100 * (1 + 0.5) = 150.
  const auto from = static_cast<float>(*(next - 1));
  const float length = static_cast<float>(*next) - from;
  const float fraction = length == 0 ? 0 : std::clamp((static_cast<float>(progress) - from) / length, 0.f, 1.f);
  return SegmentSize * (passed + fraction);
}
