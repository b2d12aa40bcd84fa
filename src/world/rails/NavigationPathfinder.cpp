#include "world/rails/NavigationPathfinder.h"

#include <queue>

#include "engine/core/Random.h"

namespace {

using End = NavigationPathSegment::TerminationPoint;

// Both tracks point away from their junction, so straight on gives -1.
constexpr float MaxConnectableSegmentAngleCos4 = -0.98f;
constexpr float MaxConnectableSegmentAngleCos3 = -0.1f;

struct Reached {
  float Cost;
  int Number;
  NavigationPathSegment* Segment;

  /// The queue's top is the cheapest, and of equal ones the newest.
  bool operator<(const Reached& other) const { return Cost != other.Cost ? Cost > other.Cost : Number < other.Number; }
};

/// Level, out of the junction at that end.
engine::Vector3 DirectionInto(const NavigationPathSegment& segment, End end) {
  const engine::Vector3 out = end == End::Start ? segment.CalculateStartDirection() : segment.CalculateEndDirection();
  return engine::Normalize({-out.x, 0, -out.z});
}

}  // namespace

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

  std::priority_queue<Reached> queue;
  int count = 0;
  const auto reach = [&](NavigationPathSegment& segment, End entry, NavigationPathSegment* cameFrom, float cost) {
    segment.VisitedByPathfinder(_stamp, entry, cameFrom);
    queue.push({cost + segment.Length, count++, &segment});
  };
  for (NavigationPathSegment* segment : to->ConnectedSegments) {
    if (segment->IsWhole()) reach(*segment, segment->Start() == to ? End::Start : End::End, nullptr, 0);
  }

  while (!queue.empty()) {
    const auto [cost, number, segment] = queue.top();
    queue.pop();
    const bool leavesAtStart = segment->PathfinderCameFromTerminationPoint == End::End;
    const NavigationLocationPoint* point = leavesAtStart ? segment->Start() : segment->End();
    if (point == from) return CreateNavigationPath(*segment);

    const int ownArm = leavesAtStart ? segment->IndexOfThisSegmentInStartPoint : segment->IndexOfThisSegmentInEndPoint;
    const engine::Vector3 back = DirectionInto(*segment, leavesAtStart ? End::Start : End::End);
    const bool hasFourArms = point->ConnectedSegments.size() == 4;
    const float limit = hasFourArms ? MaxConnectableSegmentAngleCos4 : MaxConnectableSegmentAngleCos3;
    for (int arm = -1; NavigationPathSegment * next : point->ConnectedSegments) {
      ++arm;
      if (next->PathfinderVisitedStamp == _stamp || !next->IsWhole()) continue;
      const End entry = next->End() == point ? End::End : End::Start;
      const bool continues =
          point->Crossroads && hasFourArms ? arm == (ownArm ^ 2) : glm::dot(back, DirectionInto(*next, entry)) < limit;
      if (continues) reach(*next, entry, segment, cost);
    }
  }
  return {};
}

Shared<NavigationPath> NavigationPathfinder::GetRandomNavigationPath() {
  if (Paths->PathSegments.empty()) return {};
  NavigationPathSegment& segment = engine::Random::Element(Paths->PathSegments);
  return segment.IsWhole() ? CreateNavigationPath(segment) : nullptr;
}

Shared<NavigationPath> NavigationPathfinder::CreateNavigationPath(NavigationPathSegment& first) const {
  const Shared<NavigationPath> path = MakeShared<NavigationPath>(Paths);
  for (NavigationPathSegment* segment = &first; segment != nullptr; segment = segment->PathfinderCameFromSegment) {
    path->AddSegment(*segment, segment->PathfinderCameFromTerminationPoint == End::Start);
  }
  return path;
}
