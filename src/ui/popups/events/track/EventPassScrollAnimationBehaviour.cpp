/*
 * Glides the content of a track so that a chosen position comes into view. Columns are looked up
 * by index and progress by the segment calculator, and both end in ScrollToPosition.
 */
#include "ui/popups/events/track/EventPassScrollAnimationBehaviour.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/InterfaceTweens.h"

void EventPassScrollAnimationBehaviour::ExecuteScroll(const std::vector<EventPassVerticalGroupVO>& columns,
                                                      std::int32_t totalProgress) {
  if (!ScrollToFirstClaimableMilestone(columns)) ScrollToProgress(totalProgress);
}

bool EventPassScrollAnimationBehaviour::ScrollToFirstClaimableMilestone(
    const std::vector<EventPassVerticalGroupVO>& columns) {
  const auto claimable = std::ranges::find_if(columns, [](const EventPassVerticalGroupVO& column) {
    return column.UpperState == EventPassRewardItemState::Claimable ||
           column.LowerState == EventPassRewardItemState::Claimable;
  });
  if (claimable == columns.end()) return false;
  // The index times the segment size: the fourth column, index 3, at a size of 200 gives 600.
  ScrollToPosition(_segmentCalculator.SegmentSize * static_cast<float>(claimable - columns.begin()));
  return true;
}

void EventPassScrollAnimationBehaviour::ScrollToPosition(float position) {
  // A popup that has just been made does not know its sizes yet.
  engine::RebuildLayout(*Viewport);
  const float width = Viewport->Width();
  // Leftover momentum would work against the tween.
  ScrollRect->StopMovement();
  engine::KillTweens(*Content);
  // For a view of 1000 and a track of 3000, position 600 gives -100, position 2900 stops at -2000
  // and position 0 stops at 0. A track shorter than the view also ends at 0.
  const float x = std::min(std::max(width / 2 - position, width - _segmentCalculator.TrackLength()), 0.f);
  engine::TweenAnchoredPosition(*Content, {x, Content->AnchoredPosition().y}, AnimationDuration).Start();
}

// The content moves to negative x, hence the absolute value; standing exactly on the boundary is
// not yet past it.
bool EventPassScrollAnimationBehaviour::IsScrolledPastMilestone(int columns) const {
  return std::abs(Content->AnchoredPosition().x) > _segmentCalculator.SegmentSize * static_cast<float>(columns);
}
