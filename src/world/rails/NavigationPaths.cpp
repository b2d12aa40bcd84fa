/*
 * Turns the names and indexes of a loaded rail graph into pointers and lengths, and then answers
 * where a train is on a segment and what lies in its way. CalculateCachedData has to run first:
 * the ends, arms and lengths that the other methods read are empty until then. Trains leave two
 * kinds of marks: one owner for a location point, and a list of stretches for a segment, measured
 * from the segment's start. The lock queries pass over the asking train's own stretches. The two
 * clearing methods of the graph drop the marks again.
 */
#include "world/rails/NavigationPaths.h"

#include <algorithm>
#include <set>

#include "world/rails/AIAssignmentBehaviour.h"

using engine::Vector3;

// An arm's number is its place in ConnectedSegments, so the third segment listed gets 2. The
// segments must have their TerminationPoints by now, as Start() decides which of the two indexes
// is written.
void NavigationLocationPoint::CalculateCachedData() {
  for (int arm = 0; NavigationPathSegment * segment : ConnectedSegments) {
    (segment->Start() == this ? segment->IndexOfThisSegmentInStartPoint : segment->IndexOfThisSegmentInEndPoint) =
        arm++;
  }
}

bool NavigationLocationPoint::IsAvailable() const {
  return !AssignmentPointBehaviour || AssignmentPointBehaviour->IsAvailable();
}

// The size test also keeps a point without segments out, for which all_of alone would be true.
bool NavigationLocationPoint::IsPotentialJamPoint() const {
  return ConnectedSegments.size() >= 4 &&
         std::ranges::all_of(ConnectedSegments, &NavigationPathSegment::SegmentUsedInPath);
}

// A later train's mark is dropped without a sign, so a caller that must know whether it got the
// point has to look at LockOwner afterwards.
void NavigationLocationPoint::Mark(const engine::Ref<engine::Lived>& owner) {
  if (Locked) return;
  Locked = true;
  LockOwner = owner;
}

void NavigationLocationPoint::Unmark(const engine::Lived* owner) {
  if (!Locked || LockOwner != owner) return;
  Locked = false;
  LockOwner = nullptr;
}

void NavigationPathSegment::CalculateLength() {
  // Starting from zero lets the length be measured again after the points have changed.
  Length = 0;
  for (std::size_t i = 1; i < Points.size(); ++i) Length += glm::distance(Points[i - 1].Position, Points[i].Position);
}

// Walks the pieces and uses up the distance on the way. With points at x = 0, 10 and 30, reversed
// and a distance of 25, the first piece from 30 to 10 takes 20, and the remaining 5 lead halfway
// along the next one, to x = 5, looking along -x.
TrackPose NavigationPathSegment::PointOnPath(float distanceFromStart, bool reversed) const {
  const std::size_t last = Points.size() - 1;
  const auto vertex = [&](std::size_t i) { return Points[reversed ? last - i : i].Position; };
  for (std::size_t i = 0; i < last; ++i) {
    const Vector3 piece = vertex(i + 1) - vertex(i);
    const float length = glm::length(piece);
    // A piece without length is skipped, as it has no direction to divide out. A negative distance
    // passes the test at the first piece with length, and the clamp turns it into that piece's
    // beginning.
    if (distanceFromStart <= length && length > 0) {
      return {vertex(i) + piece * engine::Clamp01(distanceFromStart / length), piece / length};
    }
    distanceFromStart -= length;
  }
  // Past the last vertex the direction is taken towards the location point, so that end must be
  // known here.
  return {vertex(last), engine::Normalize((reversed ? Start() : End())->Position - vertex(last - 1))};
}

Vector3 NavigationPathSegment::CalculateStartDirection() const {
  return Points.size() < 2 ? Vector3(0) : engine::Normalize(Points[0].Position - Points[1].Position);
}

Vector3 NavigationPathSegment::CalculateEndDirection() const {
  return Points.size() < 2 ? Vector3(0) : engine::Normalize(Points.back().Position - Points.end()[-2].Position);
}

void NavigationPathSegment::VisitedByPathfinder(std::uint32_t stamp, TerminationPoint cameFromTerminationPoint,
                                                NavigationPathSegment* cameFromSegment) {
  PathfinderVisitedStamp = stamp;
  PathfinderCameFromTerminationPoint = cameFromTerminationPoint;
  PathfinderCameFromSegment = cameFromSegment;
}

// Overlaps are not tested here; CanLock does that. The returned area is the one in the list, so a
// holder that moves its bounds changes what the queries see.
std::shared_ptr<NavigationPathSegment::LockedArea> NavigationPathSegment::Lock(float begin, float end,
                                                                               const engine::Ref<engine::Lived>& owner,
                                                                               bool clampBegin, bool clampEnd) {
  if (clampBegin) begin = std::clamp(begin, 0.0f, Length);
  if (clampEnd) end = std::clamp(end, 0.0f, Length);
  return LockedAreas.emplace_back(std::make_shared<LockedArea>(LockedArea{owner, begin, end}));
}

bool NavigationPathSegment::LockedArea::IsOverlapping(float begin, float end, const engine::Lived* owner) const {
  // With an area from 10 to 20, another owner's request from 20 to 30 overlaps, and one from 21 to
  // 30 does not.
  return Owner != owner && end >= DistanceToBegin && begin <= DistanceToEnd;
}

bool NavigationPathSegment::CanLock(float begin, float end, const engine::Lived* owner) const {
  return std::ranges::none_of(LockedAreas, [&](const auto& area) { return area->IsOverlapping(begin, end, owner); });
}

std::optional<float> NavigationPathSegment::DistanceToNearestLockForward(float position,
                                                                         const engine::Lived* ignoreThisObject) const {
  std::optional<float> nearest;
  for (const auto& area : LockedAreas) {
    if (area->Owner == ignoreThisObject || position > area->DistanceToEnd) continue;
    if (position >= area->DistanceToBegin) return 0.0f;
    const float gap = area->DistanceToBegin - position;
    // The first bound is the rest of the segment, so an area that begins at its end or beyond is
    // not reported. With a length of 100 and a position of 40, areas from 70 and 60 give 30 and
    // then 20; one from 100 gives none.
    if (gap < nearest.value_or(Length - position)) nearest = gap;
  }
  return nearest;
}

std::optional<float> NavigationPathSegment::DistanceToNearestLockBackward(float position,
                                                                          const engine::Lived* ignoreThisObject) const {
  std::optional<float> nearest;
  for (const auto& area : LockedAreas) {
    if (area->Owner == ignoreThisObject || position < area->DistanceToBegin) continue;
    if (position <= area->DistanceToEnd) return 0.0f;
    const float gap = position - area->DistanceToEnd;
    // Here the first bound is the way back to the start, which leaves out areas that end at 0 or
    // before it.
    if (gap < nearest.value_or(position)) nearest = gap;
  }
  return nearest;
}

void NavigationPaths::CalculateCachedData() {
  // Segments come before points, because numbering the arms asks each segment for its start. An
  // unknown name is logged and leaves a null end, while a bad segment index below throws.
  for (NavigationPathSegment& segment : PathSegments) {
    const auto& [start, end] = segment.TerminationNames;
    segment.TerminationPoints = {FindLocationPoint(start), FindLocationPoint(end)};
    if (segment.Start() == nullptr) Log::Error("path start not found in points: " + start);
    if (segment.End() == nullptr) Log::Error("path end not found in points: " + end);
    segment.CalculateLength();
  }
  for (NavigationLocationPoint& point : LocationPoints) {
    point.ConnectedSegments.clear();
    for (const int index : point.ConnectedSegmentIndexes) {
      // These pointers stay good while segments are added at either end of the deque, but not when
      // one is erased.
      point.ConnectedSegments.push_back(&PathSegments.at(static_cast<std::size_t>(index)));
    }
    point.CalculateCachedData();
  }
}

NavigationLocationPoint* NavigationPaths::FindLocationPoint(std::string_view name) {
  const auto found = std::ranges::find(LocationPoints, name, &NavigationLocationPoint::Name);
  return found == LocationPoints.end() ? nullptr : &*found;
}

NavigationLocationPoint& NavigationPaths::FindClosestLocationPoint(Vector3 position) {
  // This first point is also the answer when the graph has nothing but crossroads.
  NavigationLocationPoint* closest = &LocationPoints.at(0);
  float least = NoDistance;
  for (NavigationLocationPoint& point : LocationPoints) {
    const float squared = glm::dot(point.Position - position, point.Position - position);
    if (point.Crossroads || squared >= least) continue;
    closest = &point;
    least = squared;
  }
  return *closest;
}

void NavigationPaths::ClearNavigationCaches() {
  for (NavigationLocationPoint& point : LocationPoints) point.ClearLocks();
  for (NavigationPathSegment& segment : PathSegments) segment.ClearLocks();
}

void NavigationPaths::ClearDestroyedNavigationCaches() {
  for (NavigationLocationPoint& point : LocationPoints) {
    // Reserved has no owner of its own, so it goes along with the lock.
    if (!point.LockOwner) point.ClearLocks();
  }
  for (NavigationPathSegment& segment : PathSegments) {
    // The areas of a segment go together, once none of them has an owner left.
    if (std::ranges::all_of(segment.LockedAreas, [](const auto& area) { return !area->Owner; })) segment.ClearLocks();
  }
}

void NavigationPaths::CheckDataCorruption(const std::string& debugPoint) const {
  std::set<std::string> seen;
  for (const NavigationLocationPoint& point : LocationPoints) {
    // FindLocationPoint returns the first match, so segments that name a duplicate are linked to
    // the earlier point.
    if (!seen.insert(point.Name).second) Log::Error(debugPoint + " Duplicate point: " + point.Name);
  }
}
