#include "world/rails/NavigationPathfinder.h"

#include <queue>

#include "engine/core/Random.h"

namespace {

using End = NavigationPathSegment::TerminationPoint;

// Both tracks point away from their junction, so straight on gives -1.
constexpr float MaxConnectableSegmentAngleCos4 = -0.98f;
constexpr float MaxConnectableSegmentAngleCos3 = -0.1f;

int ArmOf(const NavigationPathSegment& segment, End end) {
  return end == End::Start ? segment.IndexOfThisSegmentInStartPoint : segment.IndexOfThisSegmentInEndPoint;
}

/// Level, out of the junction at that end.
engine::Vector3 DirectionInto(const NavigationPathSegment& segment, End end) {
  const engine::Vector3 out = end == End::Start ? segment.CalculateStartDirection() : segment.CalculateEndDirection();
  return engine::Normalize({-out.x, 0, -out.z});
}

/// Whether a train may run between the two segments, which meet at the point.
bool Continues(const NavigationLocationPoint& point, const NavigationPathSegment& segment, End end,
               const NavigationPathSegment& next, End nextEnd) {
  const bool hasFourArms = point.ConnectedSegments.size() == 4;
  if (point.Crossroads && hasFourArms) return ArmOf(next, nextEnd) == (ArmOf(segment, end) ^ 2);
  const float limit = hasFourArms ? MaxConnectableSegmentAngleCos4 : MaxConnectableSegmentAngleCos3;
  return glm::dot(DirectionInto(segment, end), DirectionInto(next, nextEnd)) < limit;
}

}  // namespace

/// The segments that a search has reached: the cheapest first, and of equal ones the newest.
class NavigationPathfinder::Queue {
 public:
  struct Entry {
    float Cost;
    int Number;
    NavigationPathSegment* Segment;

    bool operator<(const Entry& other) const { return Cost != other.Cost ? Cost > other.Cost : Number < other.Number; }
  };

  bool IsEmpty() const { return _entries.empty(); }
  void Add(NavigationPathSegment& segment, float costBefore) {
    _entries.push({costBefore + segment.Length, _count++, &segment});
  }
  Entry Take() {
    const Entry first = _entries.top();
    _entries.pop();
    return first;
  }

 private:
  std::priority_queue<Entry> _entries;
  int _count = 0;
};

void NavigationPathfinder::IncrementStamp() {
  if (++_stamp != 0) return;
  for (NavigationPathSegment& segment : Paths->PathSegments) segment.PathfinderVisitedStamp = 0;
  _stamp = 1;
}

// It searches from the target back to the start, so that the links it leaves lead in running order.
Shared<NavigationPath> NavigationPathfinder::FindPath(std::string_view locationFrom, std::string_view locationTo) {
  IncrementStamp();
  const NavigationLocationPoint* from = Paths->FindLocationPoint(locationFrom);
  const NavigationLocationPoint* to = Paths->FindLocationPoint(locationTo);
  if (from == nullptr || to == nullptr) return {};

  Queue queue;
  EnqueueConnectedPathSegments(queue, *to);
  while (!queue.IsEmpty()) {
    const Queue::Entry reached = queue.Take();
    NavigationPathSegment& segment = *reached.Segment;
    if (segment.PathfinderExitPoint() == from) return CreateNavigationPath(segment);
    EnqueueContinuations(queue, segment, reached.Cost);
  }
  return {};
}

void NavigationPathfinder::EnqueueConnectedPathSegments(Queue& queue, const NavigationLocationPoint& target) const {
  for (NavigationPathSegment* segment : target.ConnectedSegments) {
    if (!segment->IsWhole()) continue;
    segment->VisitedByPathfinder(_stamp, segment->Start() == &target ? End::Start : End::End, nullptr);
    queue.Add(*segment, 0);
  }
}

void NavigationPathfinder::EnqueueContinuations(Queue& queue, NavigationPathSegment& segment, float cost) const {
  const NavigationLocationPoint& point = *segment.PathfinderExitPoint();
  const End exit = segment.PathfinderReverseSegment() ? End::End : End::Start;
  for (NavigationPathSegment* next : point.ConnectedSegments) {
    if (next->PathfinderVisitedStamp == _stamp || !next->IsWhole()) continue;
    const End entry = next->End() == &point ? End::End : End::Start;
    if (!Continues(point, segment, exit, *next, entry)) continue;
    next->VisitedByPathfinder(_stamp, entry, &segment);
    queue.Add(*next, cost);
  }
}

Shared<NavigationPath> NavigationPathfinder::GetRandomNavigationPath() {
  if (Paths->PathSegments.empty()) return {};
  NavigationPathSegment& segment = engine::Random::Element(Paths->PathSegments);
  return segment.IsWhole() ? CreateNavigationPath(segment) : nullptr;
}

Shared<NavigationPath> NavigationPathfinder::CreateNavigationPath(NavigationPathSegment& first) const {
  const Shared<NavigationPath> path = MakeShared<NavigationPath>(Paths);
  for (NavigationPathSegment* segment = &first; segment != nullptr; segment = segment->PathfinderCameFromSegment) {
    path->AddSegment(*segment, segment->PathfinderReverseSegment());
  }
  return path;
}
