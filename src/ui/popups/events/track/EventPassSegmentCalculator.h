#pragma once
/// Where a progress lies along the columns: the first one at 0, each further one a segment on.
class EventPassSegmentCalculator {
 public:
  EventPassSegmentCalculator() = default;
  /// The marks ascend.
  EventPassSegmentCalculator(std::vector<std::int32_t> milestones, float segmentSize)
      : SegmentSize(segmentSize), _milestones(std::move(milestones)) {}

  float SegmentSize = 0;

  float GetProgressPosition(std::int32_t progress) const;
  float TrackLength() const { return SegmentSize * static_cast<float>(_milestones.size()); }

 private:
  std::vector<std::int32_t> _milestones;
};
