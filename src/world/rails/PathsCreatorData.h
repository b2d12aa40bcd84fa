#pragma once
#include <boost/describe.hpp>
#include <optional>

#include "engine/core/Listeners.h"
#include "world/rails/BezierPath.h"

/// An anchor of a drawn path.
struct PointData {
  engine::Vector2 At{0, 0};  ///< x and z
  std::string Label;         ///< makes it a point of the graph with this name
  /// In degrees: 0 is along z, 90 along x. Without it the path leaves a junction as the path drawn earlier does, and
  /// elsewhere bends evenly between its neighbours.
  std::optional<float> Heading;
  bool IsStop = false;  ///< on the last anchor: the track ends at a buffer stop
  bool IsSpawn = false;
  bool IsDespawn = false;
};
BOOST_DESCRIBE_STRUCT(PointData, (), (At, Label, Heading, IsStop, IsSpawn, IsDespawn))

/// How the two controls at an anchor lie: on one line, also equally far, or each towards its own neighbour.
enum class ControlMode { Automatic, Aligned, Mirrored, Free };
BOOST_DESCRIBE_ENUM(ControlMode, Automatic, Aligned, Mirrored, Free)

/// Curves from anchor to anchor.
struct PathData {
  std::vector<PointData> Points;
  /// Two tracks side by side, whose points are named "LABEL.Out" (the right one) and "LABEL.In". Before a buffer stop
  /// they join, so that a train comes on one and backs out on the other.
  bool IsDouble = false;
  /// The name of an object below the network that shows this track in its place, so that it can be hidden.
  std::string ShownBy;
  bool IsClosed = false;  ///< back to the first anchor
  ControlMode ControlPointMode = ControlMode::Automatic;
  float GlobalNormalsAngle = 0;  ///< in degrees

  engine::Listeners<> Changed{};
  mutable std::optional<VertexPath> Sampled{};  ///< while it is up to date
};
BOOST_DESCRIBE_STRUCT(PathData, (), (Points, IsDouble, ShownBy, IsClosed, ControlPointMode, GlobalNormalsAngle))

/// The drawn paths of a rail network. Asking for a path's curves throws when it, or one before it, has fewer than two
/// anchors or the same one twice in a row.
class PathsCreatorData {
 public:
  /// A point of a path's Bézier curves; every third one is an anchor.
  struct Handle {
    std::size_t PathIndex;
    std::size_t PointIndex;
    bool operator==(const Handle&) const = default;
  };

  std::vector<PathData> pathsData;
  float vertexPathMaxAngleError = 0.3f;  ///< in degrees: a vertex that bends less is dropped
  float vertexPathMinVertexSpacing = 0.01f;
  float AutoControlLength = 0.38f;  ///< as a part of the distance between two anchors

  /// There is a path afterwards.
  void Initialize();
  const PathData& GetPathCreatorData(std::size_t i) const { return pathsData.at(i); }
  /// To be called after an edit of its points. Joined paths follow one another, so all are sampled anew.
  void OnPathModified(std::size_t i);
  /// A short straight one.
  void AddBezierPath();
  /// The only one stays.
  void RemoveBezierPath(std::size_t index);
  void ResetBezierPaths();

  // All paths have the settings of the first one.
  bool IsClosed() const { return pathsData.at(0).IsClosed; }
  void SetIsClosed(bool value) { SetOfAll(&PathData::IsClosed, value); }
  ControlMode ControlPointMode() const { return pathsData.at(0).ControlPointMode; }
  void SetControlPointMode(ControlMode value) { SetOfAll(&PathData::ControlPointMode, value); }
  float GlobalNormalsAngle() const { return pathsData.at(0).GlobalNormalsAngle; }
  void SetGlobalNormalsAngle(float degrees) { SetOfAll(&PathData::GlobalNormalsAngle, degrees); }
  void ResetNormalAngles() { SetGlobalNormalsAngle(0); }

  BezierPath GetBezierPath(std::size_t i) const;
  std::vector<BezierPath> GetBezierPaths() const;
  /// With the labels of its anchors, and a vertex about every `spacing` units.
  VertexPath SampleEvenly(std::size_t i, float spacing) const;
  /// The same with vertices only where it bends, kept until the path changes.
  const VertexPath& GetVertexPath(std::size_t i) const;
  std::vector<VertexPath> GetVertexPaths() const;
  VertexPath GetVertexPathForSegment(std::size_t pathIndex, std::size_t segmentIndex) const;
  /// Joined in the given order.
  VertexPath GetVertexPathForSegments(std::size_t pathIndex, const std::vector<std::size_t>& segmentIndexes) const;
  std::vector<std::vector<VertexPath>> GetVertexPathsSegments() const;

  /// The anchors of other paths within twice `handleSize` of this one: its junction. None for a control point.
  std::vector<Handle> GetSnappedHandlesData(std::size_t pathIndex, std::size_t handleIndex, float handleSize) const;
  /// Marks the loose ends of the network, and clears the marks of joined ones.
  void AutomarkSpawnDespawn();

 private:
  template <class T>
  void SetOfAll(T PathData::*setting, T value) {
    for (std::size_t i = 0; i < pathsData.size(); ++i) {
      if (std::exchange(pathsData[i].*setting, value) != value) OnPathModified(i);
    }
  }
  VertexPath WithoutStraightVertices(VertexPath line) const;
  std::vector<Handle> JoinedAnchors(std::size_t pathIndex, std::size_t anchor) const;
  engine::Vector2 HeadingAt(std::size_t pathIndex, std::size_t anchor) const;

  BOOST_DESCRIBE_CLASS(PathsCreatorData, (),
                       (pathsData, vertexPathMaxAngleError, vertexPathMinVertexSpacing, AutoControlLength), (), ())
};
