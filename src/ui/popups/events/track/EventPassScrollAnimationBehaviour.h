#pragma once
#include "engine/ui/ScrollView.h"
#include "ui/popups/events/track/EventPassDataConverter.h"
#include "ui/popups/events/track/EventPassSegmentCalculator.h"

/// Lets a track glide to what matters.
class EventPassScrollAnimationBehaviour : public engine::Component {
 public:
  engine::Ref<engine::ScrollView> ScrollRect;
  engine::Ref<engine::RectTransform> Viewport;
  engine::Ref<engine::RectTransform> Content;
  float AnimationDuration = 0.4f;
  std::int32_t DebugProgress = 0;

  void Init(EventPassSegmentCalculator calculator) { _segmentCalculator = std::move(calculator); }

  /// To the first reward that can be claimed, else to the progress.
  void ExecuteScroll(const std::vector<EventPassVerticalGroupVO>& columns, std::int32_t totalProgress);
  bool ScrollToFirstClaimableMilestone(const std::vector<EventPassVerticalGroupVO>& columns);
  void ScrollToProgress(std::int32_t progress) { ScrollToPosition(_segmentCalculator.GetProgressPosition(progress)); }
  /// Into the middle, as far as the track's ends allow.
  void ScrollToPosition(float position);
  void ScrollToBeginning() { ScrollToPosition(0); }
  void ScrollToDebugProgress() { ScrollToProgress(DebugProgress); }

  bool IsScrolledPastMilestone(int columns) const;

  BOOST_DESCRIBE_CLASS(EventPassScrollAnimationBehaviour, (),
                       (ScrollRect, Viewport, Content, AnimationDuration, DebugProgress), (), ())

 private:
  EventPassSegmentCalculator _segmentCalculator;
};
