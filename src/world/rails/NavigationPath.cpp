#include "world/rails/NavigationPath.h"

#include <algorithm>

#include "utils/maths/MathUtils.h"

namespace {
constexpr int PointOutsideCameraIterations = 5;
}

void NavigationPath::AddSegment(NavigationPathSegment& segment, bool reversed) {
  NavigationLocationPoint& exit = Segments.emplace_back(OrientedSegment{&segment, reversed}).Exit();
  segment.SegmentUsedInPath = true;
  Length += segment.Length;
  if (exit.Crossroads) CrossroadsPoints.push_back({&exit, Length});
}

void NavigationPath::JoinPath(const NavigationPath& path) {
  for (const auto& [segment, reversed] : std::vector(path.Segments)) AddSegment(*segment, reversed);
}

engine::Vector3 NavigationPath::CalculateStartDirection() const {
  const auto& [segment, reversed] = Segments.at(0);
  return reversed ? segment->CalculateEndDirection() : segment->CalculateStartDirection();
}

engine::Vector3 NavigationPath::CalculateEndDirection() const {
  const auto& [segment, reversed] = Segments.at(Segments.size() - 1);
  return reversed ? segment->CalculateStartDirection() : segment->CalculateEndDirection();
}

TrackPose NavigationPath::PointOnPath(float distance) const {
  float start = 0;
  for (const auto& [segment, reversed] : Segments) {
    if (start <= distance && distance <= start + segment->Length)
      return segment->PointOnPath(distance - start, reversed);
    start += segment->Length;
  }
  const OrientedSegment& last = Segments.at(Segments.size() - 1);
  return last.Segment->PointOnPath(last.Segment->Length, last.Reversed);
}

NavigationPathLock NavigationPath::Lock(float begin, float end, const engine::Ref<engine::Lived>& owner) {
  NavigationPathLock made{.Owner = owner};
  bool inside = begin <= 0 && 0 <= end;
  float start = 0;
  for (std::size_t i = 0; i < Segments.size(); start += Segments[i++].Segment->Length) {
    NavigationPathSegment& segment = *Segments[i].Segment;
    if (inside) {
      if (start > end) break;
      Segments[i].Entry().Mark(owner);
    } else if (start <= begin && begin <= start + segment.Length) {
      made.BeginSegmentIdx = i;
      inside = true;
    } else {
      continue;
    }
    made.EndSegmentIdx = i;
    const float from = begin - start, to = end - start;
    const bool clampRear = i != 0, clampFront = i + 1 != Segments.size();
    made.LockedAreas.push_back(
        Segments[i].Reversed ? segment.Lock(segment.Length - to, segment.Length - from, owner, clampFront, clampRear)
                             : segment.Lock(from, to, owner, clampRear, clampFront));
  }
  return made;
}

void NavigationPath::MoveLock(NavigationPathLock& pathLock, float moveDistance) {
  if (moveDistance <= 0 || pathLock.LockedAreas.empty()) return;
  MoveFront(pathLock, moveDistance);
  MoveRear(pathLock, moveDistance);
}

void NavigationPath::MoveFront(NavigationPathLock& pathLock, float distance) {
  while (true) {
    const auto [segment, reversed] = Segments[pathLock.EndSegmentIdx];
    NavigationPathSegment::LockedArea& area = *pathLock.LockedAreas.back();
    float& front = reversed ? area.DistanceToBegin : area.DistanceToEnd;
    const float room = reversed ? front : segment->Length - front;
    if (distance <= room || pathLock.EndSegmentIdx + 1 == Segments.size()) {
      front += reversed ? -distance : distance;
      return;
    }
    front = reversed ? 0 : segment->Length;
    distance -= room;

    const OrientedSegment& next = Segments[++pathLock.EndSegmentIdx];
    const float entry = next.Reversed ? next.Segment->Length : 0;
    pathLock.LockedAreas.push_back(next.Segment->Lock(entry, entry, pathLock.Owner));
    next.Entry().Mark(pathLock.Owner);
  }
}

void NavigationPath::MoveRear(NavigationPathLock& pathLock, float distance) {
  while (true) {
    const OrientedSegment& current = Segments[pathLock.BeginSegmentIdx];
    const auto area = pathLock.LockedAreas.front();
    float& rear = current.Reversed ? area->DistanceToEnd : area->DistanceToBegin;
    const float room = current.Reversed ? rear : current.Segment->Length - rear;
    if (distance <= room) {
      rear += current.Reversed ? -distance : distance;
      return;
    }
    std::erase(current.Segment->LockedAreas, area);
    pathLock.LockedAreas.pop_front();
    current.Exit().Unmark(pathLock.Owner.get());
    if (pathLock.LockedAreas.empty()) return;
    distance -= room;
    ++pathLock.BeginSegmentIdx;
  }
}

void NavigationPath::Unlock(const NavigationPathLock& pathLock) {
  for (std::size_t k = 0; k < pathLock.LockedAreas.size(); ++k) {
    const OrientedSegment& covered = Segments.at(pathLock.BeginSegmentIdx + k);
    std::erase(covered.Segment->LockedAreas, pathLock.LockedAreas[k]);
    if (k > 0) covered.Entry().Unmark(pathLock.Owner.get());
  }
}

float NavigationPath::DistanceToNearestLockForward(float distance, const engine::Lived* ignoreThisObject) const {
  std::optional<float> passed;  // from the position to the entry of the segment at hand
  float start = 0;
  for (const OrientedSegment& each : Segments) {
    const NavigationPathSegment& segment = *each.Segment;
    const float along = passed ? 0 : distance - start;
    const bool holdsPosition = start <= distance && distance <= start + segment.Length;
    start += segment.Length;
    if (!passed && !holdsPosition) continue;
    if (passed && each.Entry().Locked && each.Entry().LockOwner != ignoreThisObject) return *passed;
    const std::optional<float> gap =
        each.Reversed ? segment.DistanceToNearestLockBackward(segment.Length - along, ignoreThisObject)
                      : segment.DistanceToNearestLockForward(along, ignoreThisObject);
    if (gap) return passed.value_or(0) + *gap;
    passed = passed.value_or(0) + segment.Length - along;
  }
  return NoDistance;
}

std::optional<NavigationPath::CrossroadsPoint> NavigationPath::GetNextCrossroadPoint(float distanceFromStart) const {
  for (const CrossroadsPoint& point : CrossroadsPoints) {
    if (point.DistanceFromPathStart >= distanceFromStart) return point;
  }
  return std::nullopt;
}

void NavigationPath::RemoveCrossroadPointsBefore(float distanceFromStart) {
  std::erase_if(CrossroadsPoints, [&](const auto& point) { return point.DistanceFromPathStart < distanceFromStart; });
}

float NavigationPath::FindTrainStartOutsideCameraView(const engine::Frustum& view, float front, float rear) const {
  const auto isSeen = [&](float distance) { return MathUtils::TestPlanesPoint(view, PointOnPath(distance).Position); };
  if (!isSeen(front) && !isSeen(rear)) return front;
  float unseen = 0, seen = isSeen(front) ? front : rear;
  for (int i = 0; i < PointOutsideCameraIterations; ++i) {
    const float middle = (unseen + seen) / 2;
    (isSeen(middle) ? seen : unseen) = middle;
  }
  return unseen;
}
