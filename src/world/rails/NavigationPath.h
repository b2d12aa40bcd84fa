#pragma once
#include "engine/core/Bounds.h"
#include "world/rails/NavigationPaths.h"

/// The stretch of one path that one train holds. It is moved and released on that path only.
struct NavigationPathLock {
  engine::Ref<engine::Lived> Owner;
  std::size_t BeginSegmentIdx = 0;  ///< of the path's segment that holds its rear
  std::size_t EndSegmentIdx = 0;    ///< and its front
  std::deque<std::shared_ptr<NavigationPathSegment::LockedArea>> LockedAreas;  ///< one for each, in running order
};

/// The route that one train runs. Distances count from its start.
class NavigationPath {
 public:
  struct OrientedSegment {
    NavigationPathSegment* Segment;
    bool Reversed;  ///< it is run from its end to its start

    NavigationLocationPoint& Entry() const { return *Segment->TerminationPoints[Reversed ? 1 : 0]; }
    NavigationLocationPoint& Exit() const { return *Segment->TerminationPoints[Reversed ? 0 : 1]; }
  };
  struct CrossroadsPoint {
    NavigationLocationPoint* Point;
    float DistanceFromPathStart;
  };

  explicit NavigationPath(std::shared_ptr<NavigationPaths> graph) : Graph(std::move(graph)) {}

  const std::shared_ptr<NavigationPaths> Graph;  ///< that its segments belong to
  std::vector<OrientedSegment> Segments;
  float Length = 0;
  std::vector<CrossroadsPoint> CrossroadsPoints;

  void AddSegment(NavigationPathSegment& segment, bool reversed);
  void JoinPath(const NavigationPath& path);
  NavigationLocationPoint& StartPoint() const { return Segments.at(0).Entry(); }
  NavigationLocationPoint& EndPoint() const { return Segments.at(Segments.size() - 1).Exit(); }
  /// These two point out of the path.
  engine::Vector3 CalculateStartDirection() const;
  engine::Vector3 CalculateEndDirection() const;
  /// A distance off the path gives its end, also a negative one.
  TrackPose PointOnPath(float distanceFromStart) const;

  NavigationPathLock Lock(float distanceFromStartBegin, float distanceFromStartEnd,
                          const engine::Ref<engine::Lived>& owner);
  /// Forward only. A junction is marked from the front's arrival until the rear has left it.
  void MoveLock(NavigationPathLock& pathLock, float moveDistance);
  /// The mark on the point where the lock's first segment begins stays.
  void Unlock(const NavigationPathLock& pathLock);
  /// To the next area or marked junction of another owner, or NoDistance.
  float DistanceToNearestLockForward(float distanceFromStart, const engine::Lived* ignoreThisObject) const;

  std::optional<CrossroadsPoint> GetNextCrossroadPoint(float distanceFromStart) const;
  void RemoveCrossroadPointsBefore(float distanceFromStart);
  /// Where a train's front can stand unseen, no further than it stands now.
  float FindTrainStartOutsideCameraView(const engine::Frustum& view, float front, float rear) const;

 private:
  void MoveFront(NavigationPathLock& pathLock, float distance);
  void MoveRear(NavigationPathLock& pathLock, float distance);
};
