/*
 * Checks how a rail graph is routed, measured and locked, and how drawn paths become such a graph.
 * The fixture's Build makes _graph by hand; a test then finds a path between two named places and
 * moves locks along it or asks it for positions. Other tests lay the graph from Drawing, or edit
 * the drawn data alone. Distances given to a path run along the route, while locked areas are
 * stored from the begin of their own segment.
 */
#include <gmock/gmock.h>

#include "support/LogCapture.h"
#include "world/rails/NavigationPathfinder.h"
#include "world/rails/PathsCreator.h"
#include "world/rails/RailGraphBuilder.h"

namespace {

using engine::Vector2;
using engine::Vector3;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

/// A line with a branch, and a third path across it.
PathsCreatorData Drawing() {
  // The second path begins at (100, 0), exactly on the anchor X of the first, so the two join
  // there. The third shares no anchor and crosses the line A to B halfway along itself, at x =
  // 320.
  return {.pathsData = {{{{{0, 0}, "A"}, {{100, 0}, "X"}, {{400, 0}, "B"}}},
                        {{{{100, 0}}, {{200, 80}, "C"}}},
                        {{{{300, -50}, "D"}, {{340, 50}, "E"}}}}};
}

/// Straight segments between named places.
class RailGraphTest : public testing::Test {
 protected:
  struct Place {
    std::string Name;
    float X, Z;
    bool Crossroads = false;
  };

  /// A segment is written as the names of its ends, "AB".
  void Build(const std::vector<Place>& places, const std::vector<std::string>& segments) {
    _graph = std::make_shared<NavigationPaths>();
    for (const Place& place : places)
      _graph->LocationPoints.push_back({place.Name, {place.X, 0, place.Z}, place.Crossroads});
    for (const std::string& name : segments) {
      NavigationPathSegment segment{name, {name.substr(0, 1), name.substr(1, 1)}};
      for (const std::string& end : segment.TerminationNames) {
        NavigationLocationPoint* point = _graph->FindLocationPoint(end);
        segment.Points.push_back({0, point != nullptr ? point->Position : Vector3(999)});
        // The segment is added only after this loop, so the present size is the index it will get.
        if (point != nullptr) point->ConnectedSegmentIndexes.push_back(static_cast<int>(_graph->PathSegments.size()));
      }
      _graph->PathSegments.push_back(segment);
    }
    _graph->CalculateCachedData();
  }
  Shared<NavigationPath> Find(const std::string& from, const std::string& to) {
    return NavigationPathfinder(_graph).FindPath(from, to);
  }
  /// The points that the route passes; empty when there is none.
  std::string Route(const std::string& from, const std::string& to) {
    const Shared<NavigationPath> path = Find(from, to);
    if (!path) return "";
    std::string names = path->StartPoint().Name;
    for (const auto& segment : path->Segments) names += segment.Exit().Name;
    return names;
  }
  NavigationLocationPoint& Point(const std::string& name) { return *_graph->FindLocationPoint(name); }
  // Each pair is measured from the begin of the segment as drawn, so the numbers are mirrored
  // where a route runs it backwards.
  std::vector<std::pair<float, float>> Areas(std::size_t segment) const {
    std::vector<std::pair<float, float>> areas;
    for (const auto& area : _graph->PathSegments[segment].LockedAreas) {
      areas.emplace_back(area->DistanceToBegin, area->DistanceToEnd);
    }
    return areas;
  }

  struct Train : engine::Lived {};
  Train _one, _other;
  std::shared_ptr<NavigationPaths> _graph;
};

TEST_F(RailGraphTest, RoutesObeyTheTurnRules) {
  // At the switch, A to C turns by 31 degrees, but B to C would have to turn back by 149. At the
  // crossing, A to D is a straight line and still barred: the pairs are AX with XC and BX with XD,
  // first with third and second with fourth as listed. With four arms and no flag, B lies
  // atan(19/100) = 10.8 degrees off the line from A and C lies atan(22/100) = 12.4 off, on either
  // side of 11.5.
  const struct {
    const char* What;
    std::vector<Place> Places;
    std::vector<std::string> Segments;
    // The way over C measures 204 against 215 over B. In the last case both measure 204, and the
    // one whose segments are listed first is expected.
    std::vector<std::string> Routes;  ///< that are found
    std::vector<std::string> Barred;  ///< from, to
  } cases[] = {
      {"a switch is never taken backwards",
       {{"A", -100, 0}, {"X", 0, 0}, {"B", 100, 0}, {"C", 100, 60}},
       {"AX", "XB", "CX"},
       {"AXB", "AXC", "CXA"},
       {"BC", "AA", "AZ"}},
      {"a crossing goes straight across, however it lies",
       {{"X", 0, 0, true}, {"A", -100, 0}, {"B", -100, -10}, {"C", 0, 100}, {"D", 100, 0}},
       {"AX", "BX", "XC", "XD"},
       {"AXC", "DXB"},
       {"AD", "BC"}},
      {"four arms without the flag allow 11.5 degrees",
       {{"X", 0, 0}, {"A", -100, 0}, {"B", 100, 19}, {"C", 100, -22}, {"D", 0, 100}},
       {"AX", "XB", "XC", "XD"},
       {"AXB"},
       {"AC", "AD"}},
      {"the shorter way wins",
       {{"A", 0, 0}, {"B", 100, 40}, {"C", 100, -20}, {"D", 200, 0}},
       {"AC", "CD", "AB", "BD"},
       {"ACD"},
       {}},
      {"of equal ways the one queued later wins",
       {{"A", 0, 0}, {"B", 100, 20}, {"C", 100, -20}, {"D", 200, 0}},
       {"AB", "BD", "AC", "CD"},
       {"ABD"},
       {}},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.What);
    Build(each.Places, each.Segments);
    for (const std::string& route : each.Routes) EXPECT_EQ(Route({route.front()}, {route.back()}), route);
    for (const std::string& ends : each.Barred) EXPECT_EQ(Route({ends[0]}, {ends[1]}), "") << ends;
  }
}

TEST_F(RailGraphTest, ASegmentWithAnUnknownEndIsReportedAndNeverTaken) {
  const LogCapture log;
  Build({{"A", 0, 0}, {"B", 100, 0}, {"C", 200, 0}}, {"AB", "BQ", "CQ", "BC"});
  // Each also holds for an empty list, so the count below is what proves that BQ and CQ were both
  // reported.
  EXPECT_THAT(log.Faults(), testing::Each(testing::HasSubstr("path end not found in points: Q")));
  EXPECT_EQ(log.Faults().size(), 2u);
  EXPECT_EQ(Route("A", "C"), "ABC");
}

TEST_F(RailGraphTest, PlacesOnAPathFollowItsDirectionAndEndAtItsEnd) {
  // Both segments are 50 long, and the second is drawn from C to B, so the route runs it
  // backwards. Distance 75 is halfway from B to C, at (65, 0, 20). A distance past the end, such
  // as 140, gives the end of the path, and so does -1.
  Build({{"A", 0, 0}, {"B", 50, 0}, {"C", 80, 40}}, {"AB", "CB"});
  const Shared<NavigationPath> path = Find("A", "C");
  for (const auto& [distance, place] :
       {std::pair(20.0f, Vector3(20, 0, 0)), {75, {65, 0, 20}}, {140, {80, 0, 40}}, {-1, {80, 0, 40}}}) {
    EXPECT_LT(glm::distance(path->PointOnPath(distance).Position, place), 1e-3f) << distance;
  }
  EXPECT_EQ(path->PointOnPath(50).Direction, Vector3(1, 0, 0));
  EXPECT_EQ(path->CalculateStartDirection(), Vector3(-1, 0, 0));
  EXPECT_NEAR(path->CalculateEndDirection().z, 0.8f, 1e-5f);
  EXPECT_NEAR(path->PointOnPath(75).Direction.z, 0.8f, 1e-5f);
}

TEST_F(RailGraphTest, ALockMovesOverAJunctionInEitherDirection) {
  for (const bool reversed : {false, true}) {
    Build({{"A", 0, 0}, {"B", 50, 0}, {"C", 100, 0}}, {reversed ? "BA" : "AB", reversed ? "CB" : "BC"});
    // Turns distances along the route within one segment into those stored there. With segments 50
    // long and drawn backwards, (0, 10) becomes (40, 50).
    const auto area = [&](float from, float to) {
      return reversed ? Pair(50 - to, 50 - from) : Pair(from + 0, to + 0);
    };
    const Shared<NavigationPath> path = Find("A", "C");
    NavigationPathLock held = path->Lock(-20, 40, &_one);
    EXPECT_FALSE(Point("B").Locked);
    path->MoveLock(held, 20);
    EXPECT_THAT(Areas(1), ElementsAre(area(0, 10)));
    EXPECT_TRUE(Point("B").Locked);
    path->Unlock(held);
    EXPECT_FALSE(Point("B").Locked);

    // Neither end is cut to the path: the rear before A stays at -20, and after both moves the
    // front is at 160, stored as 110 on a segment of 50. B is free once the rear, at 60, has
    // passed it.
    held = path->Lock(-20, 80, &_one);
    EXPECT_THAT(Areas(0), ElementsAre(area(-20, 50)));
    EXPECT_THAT(Areas(1), ElementsAre(area(0, 30)));
    path->MoveLock(held, 40);
    EXPECT_THAT(Areas(0), ElementsAre(area(20, 50)));
    EXPECT_THAT(Areas(1), ElementsAre(area(0, 70)));
    EXPECT_TRUE(Point("B").Locked);
    path->MoveLock(held, 40);
    EXPECT_THAT(Areas(0), IsEmpty());
    EXPECT_THAT(Areas(1), ElementsAre(area(10, 110)));
    EXPECT_FALSE(Point("B").Locked);
  }
}

TEST_F(RailGraphTest, ObstaclesAreTheLocksAndJunctionsOfOthers) {
  // X lies 100 along both routes, since C to X is a 60-80-100 triangle. From there both share BX,
  // which is 200 long and drawn towards X.
  Build({{"A", 0, 0}, {"X", 100, 0}, {"B", 300, 0}, {"C", 40, 80}}, {"AX", "BX", "CX"});
  const Shared<NavigationPath> path = Find("A", "B"), side = Find("C", "B");
  NavigationPathLock held = side->Lock(60, 110, &_other);
  EXPECT_EQ(path->DistanceToNearestLockForward(30, &_one), 70);
  EXPECT_EQ(path->DistanceToNearestLockForward(30, &_other), NoDistance);
  // The lock now covers 160 to 210: it begins 130 ahead of 30, surrounds 180 and lies behind 220.
  side->MoveLock(held, 100);
  EXPECT_EQ(path->DistanceToNearestLockForward(30, &_one), 130);
  EXPECT_EQ(path->DistanceToNearestLockForward(180, &_one), 0);
  EXPECT_EQ(path->DistanceToNearestLockForward(220, &_one), NoDistance);
  const NavigationPathSegment& shared = _graph->PathSegments[1];  // held from 90 to 140
  // The held part begins at 200 - 110 = 90 from B, and merely touching it there counts as a
  // conflict.
  EXPECT_FALSE(shared.CanLock(0, 90, &_one));
  EXPECT_TRUE(shared.CanLock(0, 89, &_one));
  EXPECT_TRUE(shared.CanLock(100, 120, &_other));
}

TEST_F(RailGraphTest, TheSweepFreesOnlyWhatVanishedTrainsHeld) {
  Build({{"A", 0, 0}, {"B", 100, 0}, {"C", 200, 0}, {"D", 300, 0}}, {"AB", "BC", "CD"});
  const Shared<NavigationPath> path = Find("A", "D");
  path->Lock(90, 110, &_one);
  // The temporary train is destroyed at the end of this statement, so its lock is left without a
  // holder for the sweep.
  path->Lock(190, 210, std::make_unique<Train>().get());
  _graph->ClearDestroyedNavigationCaches();
  EXPECT_FALSE(Point("B").IsRailFree());
  EXPECT_TRUE(Point("C").IsRailFree());
  EXPECT_EQ(Areas(1).size(), 2u);
  EXPECT_THAT(Areas(2), IsEmpty());
}

TEST_F(RailGraphTest, ATrainStartsJustOutOfView) {
  Build({{"A", 0, 0}, {"B", 1000, 0}}, {"AB"});
  engine::Frustum view;
  // Each plane of the view is the same one, at x = 310. A start at 200 is already outside and is
  // kept, while 640 is drawn back to 300.
  view.fill(engine::Plane::Through({310, 0, 0}, {1, 0, 0}));
  EXPECT_EQ(Find("A", "B")->FindTrainStartOutsideCameraView(view, 200, 150), 200);
  EXPECT_EQ(Find("A", "B")->FindTrainStartOutsideCameraView(view, 640, 590), 300);
}

TEST_F(RailGraphTest, DrawnPathsJoinAtAnchorsAndCrossElsewhere) {
  _graph = RailGraphBuilder::Build(LayTracks(Drawing()));
  EXPECT_EQ(Route("A", "C"), "AXC");
  EXPECT_EQ(Route("B", "C"), "");
  EXPECT_EQ(Route("D", "B"), "");
  const Shared<NavigationPath> across = Find("D", "E");
  ASSERT_EQ(across->CrossroadsPoints.size(), 1u);
  EXPECT_NEAR(across->CrossroadsPoints[0].Point->Position.x, 320, 0.01f);
  EXPECT_NEAR(Find("A", "B")->Length, 400, 0.01f);
  EXPECT_GT(Find("X", "C")->PointOnPath(1).Direction.x, 0.99f) << "it leaves the switch along the main line";
  PathsCreatorData tangle = Drawing();
  // This path also passes (320, 0), where two paths cross already; a third one through the same
  // point is refused.
  tangle.pathsData.push_back({{{{340, -50}}, {{300, 50}}}});
  EXPECT_THROW(RailGraphBuilder::Build(LayTracks(tangle)), std::invalid_argument);
  EXPECT_THROW(LayTracks({.pathsData = {{{{{5, 5}}, {{5, 5}}}}}}), std::invalid_argument);
}

TEST(PathsCreatorDataTest, OnlyAnchorsSnapAndOnlyLooseEndsAreMarked) {
  PathsCreatorData drawn = Drawing();
  // Control points count as handles too, so X, the second anchor of path 0, is handle 3. Handle 1
  // of path 1 is no anchor and snaps to nothing, even within 1000.
  EXPECT_THAT(drawn.GetSnappedHandlesData(1, 0, 1), ElementsAre(PathsCreatorData::Handle{0, 3}));
  EXPECT_THAT(drawn.GetSnappedHandlesData(1, 1, 1000), IsEmpty());

  drawn.pathsData[1].Points.front().IsSpawn = true;
  drawn.AutomarkSpawnDespawn();
  EXPECT_TRUE(drawn.pathsData[0].Points.front().IsSpawn);
  EXPECT_FALSE(drawn.pathsData[1].Points.front().IsSpawn);
  EXPECT_TRUE(drawn.pathsData[1].Points.back().IsDespawn);
}

TEST(PathsCreatorDataTest, TheSettingsOfOnePathAreThoseOfAllAndChangeItsLine) {
  PathsCreator creator;
  creator.EditorData = Drawing();
  creator.SelectedPathIndex = 1;
  int updates = 0;
  creator.pathUpdated.Add([&] { ++updates; });
  creator.InitializeEditorData();
  // The second call must not subscribe again, or each change below would be counted twice.
  creator.InitializeEditorData();
  const auto length = [&] {
    float sum = 0;
    const auto& line = creator.selectedPath().Vertices;
    for (std::size_t i = 1; i < line.size(); ++i) sum += glm::distance(line[i - 1].At, line[i].At);
    return sum;
  };
  const float curved = length(), straight = glm::length(Vector2(100, 80));
  EXPECT_GT(curved, straight + 1);
  creator.EditorData.SetControlPointMode(ControlMode::Free);
  EXPECT_EQ(updates, 3) << "once for each path";
  EXPECT_NEAR(length(), straight, 0.1f);
  creator.EditorData.SetIsClosed(true);
  EXPECT_NEAR(length(), 2 * straight, 0.1f);
  creator.EditorData.SetIsClosed(true);
  EXPECT_EQ(updates, 6) << "nothing has changed";
  creator.EditorData.SetGlobalNormalsAngle(90);
  EXPECT_GT(creator.selectedPath().Vertices.front().Normal.y, 0.99f);

  // There have been nine updates so far. With path 0 unsubscribed the reset adds only two, which
  // makes 11.
  creator.UnsubscribeDeletedPath(0);
  creator.EditorData.ResetNormalAngles();
  EXPECT_EQ(updates, 11);
}

TEST(PathsCreatorDataTest, SegmentsAreSampledAloneOrJoinedAndOnePathAlwaysStays) {
  PathsCreatorData drawn = Drawing();
  const std::vector<VertexPath> segments = drawn.GetVertexPathsSegments().front();
  ASSERT_EQ(segments.size(), 2u);
  EXPECT_EQ(segments[1].Vertices.front().At, Vector2(100, 0));
  // The vertex at X, where the segments meet, is kept once.
  EXPECT_EQ(drawn.GetVertexPathForSegments(0, {0, 1}).Vertices.size(),
            segments[0].Vertices.size() + segments[1].Vertices.size() - 1);

  drawn.RemoveBezierPath(0);
  EXPECT_EQ(drawn.GetPathCreatorData(0).Points.back().Label, "C");
  drawn.ResetBezierPaths();
  drawn.RemoveBezierPath(0);
  EXPECT_EQ(drawn.GetBezierPaths().size(), 1u);
}

}  // namespace
