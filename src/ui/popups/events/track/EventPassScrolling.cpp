/*
 * Turns a progress into a distance along the track and scrolls the track to the place that
 * matters. ExecuteScroll goes to the first column with a claimable reward in either row, and only
 * without one to the progress. Positions are in the units of the segment calculator: column 0 lies
 * at 0 and each next one a SegmentSize further.
 */
#include "ui/popups/events/track/EventPassScrolling.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/InterfaceTweens.h"

float EventPassSegmentCalculator::GetProgressPosition(std::int32_t progress) const {
  if (progress == 0 || _milestones.size() < 2) return 0;
  const auto next = std::lower_bound(_milestones.begin() + 1, _milestones.end(), progress);
  const auto passed = static_cast<float>(next - _milestones.begin() - 1);
  if (next == _milestones.end()) return SegmentSize * passed;

  const auto from = static_cast<float>(*(next - 1));
  const float length = static_cast<float>(*next) - from;
  // A progress below the first mark would give a negative fraction, so it is held at 0.
  const float fraction = length == 0 ? 0 : std::clamp((static_cast<float>(progress) - from) / length, 0.f, 1.f);
  return SegmentSize * (passed + fraction);
}

void EventPassScrollAnimationBehaviour::ExecuteScroll(const std::vector<EventPassVerticalGroupVO>& columns,
                                                      std::int32_t totalProgress) {
  if (!ScrollToFirstClaimableMilestone(columns)) ScrollToProgress(totalProgress);
}

bool EventPassScrollAnimationBehaviour::ScrollToFirstClaimableMilestone(
    const std::vector<EventPassVerticalGroupVO>& columns) {
  const auto claimable = std::ranges::find_if(columns, [](const EventPassVerticalGroupVO& column) {
    return column.Upper.State == EventPassRewardItemState::Claimable ||
           column.Lower.State == EventPassRewardItemState::Claimable;
  });
  if (claimable == columns.end()) return false;
  ScrollToPosition(_segmentCalculator.SegmentSize * static_cast<float>(claimable - columns.begin()));
  return true;
}

void EventPassScrollAnimationBehaviour::ScrollToPosition(float position) {
  // A popup that has just been made does not know its sizes yet.
  engine::RebuildLayout(*Viewport);
  const float width = Viewport->Width();
  ScrollRect->StopMovement();
  engine::KillTweens(*Content);
  // Centres the position, then holds the track's end at the viewport's: with a width of 400 and a
  // track of 1000, position 500 gives -300, while 900 gives -700 and is held at -600. The min with
  // 0 comes last, so a track shorter than the viewport stays at its start.
  const float x = std::min(std::max(width / 2 - position, width - _segmentCalculator.TrackLength()), 0.f);
  engine::TweenAnchoredPosition(*Content, {x, Content->AnchoredPosition().y}, AnimationDuration).Start();
}

bool EventPassScrollAnimationBehaviour::IsScrolledPastMilestone(int columns) const {
  return std::abs(Content->AnchoredPosition().x) > _segmentCalculator.SegmentSize * static_cast<float>(columns);
}
