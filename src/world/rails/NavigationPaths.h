#pragma once
#include <array>
#include <deque>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/core/Ref.h"

class AIAssignmentPointBehaviour;
struct NavigationPathSegment;

/// As a distance along the rails: nothing is there.
inline constexpr float NoDistance = std::numeric_limits<float>::max();

/// A place on the rails, with the direction of travel there.
struct TrackPose {
  engine::Vector3 Position{0, 0, 0};
  engine::Vector3 Direction{0, 0, 0};
};

/// A named place of the rail graph where segments end.
struct NavigationLocationPoint {
  std::string Name;
  engine::Vector3 Position{0, 0, 0};
  bool Crossroads = false;  ///< tracks cross here: of four arms 0 faces 2, and 1 faces 3
  std::vector<int> ConnectedSegmentIndexes;

  engine::Ref<AIAssignmentPointBehaviour> AssignmentPointBehaviour;
  std::vector<NavigationPathSegment*> ConnectedSegments;
  bool Locked = false;  ///< a train's lock covers it
  engine::Ref<engine::Lived> LockOwner;
  bool Reserved = false;  ///< a train is heading for it as its next stop

  /// Tells the connected segments which of its arms they are.
  void CalculateCachedData();
  bool IsAvailable() const;
  bool IsRailFree() const { return !Locked && !Reserved && IsAvailable(); }
  /// Four tracks or more meet, and trains have used them all.
  bool IsPotentialJamPoint() const;
  void ClearLocks() { Locked = Reserved = false; }
  /// The first train to reach it keeps it.
  void Mark(const engine::Ref<engine::Lived>& owner);
  /// Only its owner's mark goes.
  void Unmark(const engine::Lived* owner);
};

struct NavigationPathPoint {
  std::int32_t Id = 0;
  engine::Vector3 Position{0, 0, 0};
};

/// The track between two location points. Distances on it count from its start.
struct NavigationPathSegment {
  enum class TerminationPoint { Start, End, Count };

  /// A stretch that a train holds. At the ends of the train's path it may reach beyond the segment.
  struct LockedArea {
    engine::Ref<engine::Lived> Owner;
    float DistanceToBegin = 0;
    float DistanceToEnd = 0;

    /// Never for its own owner. Touching counts.
    bool IsOverlapping(float otherDistanceToBegin, float otherDistanceToEnd, const engine::Lived* owner) const;
  };

  std::string Name;
  std::array<std::string, 2> TerminationNames;
  std::vector<NavigationPathPoint> Points;  ///< from the start to the end, two at least

  std::array<NavigationLocationPoint*, 2> TerminationPoints{};  ///< none where the graph has no such name
  float Length = 0;
  int IndexOfThisSegmentInStartPoint = -1;
  int IndexOfThisSegmentInEndPoint = -1;
  std::vector<std::shared_ptr<LockedArea>> LockedAreas;
  bool SegmentUsedInPath = false;

  // What the last search that reached it has left.
  std::uint32_t PathfinderVisitedStamp = 0;
  TerminationPoint PathfinderCameFromTerminationPoint = TerminationPoint::Start;
  NavigationPathSegment* PathfinderCameFromSegment = nullptr;

  NavigationLocationPoint* Start() const { return TerminationPoints[0]; }
  NavigationLocationPoint* End() const { return TerminationPoints[1]; }
  /// Both ends are known and it has a line: trains can run on it.
  bool IsWhole() const { return Start() != nullptr && End() != nullptr && Points.size() >= 2; }
  void CalculateLength();
  /// `reversed` counts from the end and looks towards the start. Distances outside give the nearer end.
  TrackPose PointOnPath(float distanceFromStart, bool reversed) const;
  /// These two point out of the segment.
  engine::Vector3 CalculateStartDirection() const;
  engine::Vector3 CalculateEndDirection() const;
  void VisitedByPathfinder(std::uint32_t stamp, TerminationPoint cameFromTerminationPoint,
                           NavigationPathSegment* cameFromSegment);
  /// The found path runs over it from its end to its start.
  bool PathfinderReverseSegment() const { return PathfinderCameFromTerminationPoint == TerminationPoint::Start; }
  /// Where the search leaves it.
  NavigationLocationPoint* PathfinderExitPoint() const { return PathfinderReverseSegment() ? End() : Start(); }

  std::shared_ptr<LockedArea> Lock(float distanceFromStartBegin, float distanceFromStartEnd,
                                   const engine::Ref<engine::Lived>& owner, bool clampBegin = false,
                                   bool clampEnd = false);
  /// No other owner holds any of that stretch.
  bool CanLock(float distanceFromStartBegin, float distanceFromStartEnd, const engine::Lived* owner) const;
  /// To the nearest area of another owner towards the end; 0 inside one.
  std::optional<float> DistanceToNearestLockForward(float distanceFromStart,
                                                    const engine::Lived* ignoreThisObject) const;
  /// Likewise towards the start.
  std::optional<float> DistanceToNearestLockBackward(float distanceFromStart,
                                                     const engine::Lived* ignoreThisObject) const;
  void ClearLocks() { LockedAreas.clear(); }
};

/// The rail graph of a region, with the marks that its trains leave on it.
class NavigationPaths {
 public:
  NavigationPaths() = default;
  NavigationPaths(const NavigationPaths&) = delete;
  NavigationPaths& operator=(const NavigationPaths&) = delete;

  std::deque<NavigationLocationPoint> LocationPoints;
  std::deque<NavigationPathSegment> PathSegments;
  float VehicleScale = 1;  ///< how many times as large as its model a vehicle is here
  /// A train's lock reaches this far behind it, so that it holds a switch until its tail is clear of the other track.
  float TailClearance = 0;

  /// Links points and segments by their names and indexes, and measures the segments.
  void CalculateCachedData();
  /// The first of that name, or none.
  NavigationLocationPoint* FindLocationPoint(std::string_view name);
  /// Crossroads are passed over. Throws when there are no points.
  NavigationLocationPoint& FindClosestLocationPoint(engine::Vector3 position);
  void ClearNavigationCaches();
  /// Frees what no living train holds.
  void ClearDestroyedNavigationCaches();
  /// Logs each name that a point shares with an earlier one.
  void CheckDataCorruption(const std::string& debugPoint) const;
};
