#pragma once
#include <map>

#include "engine/scene/Component.h"
#include "world/rails/NavigationPaths.h"
#include "world/rails/TrackMesh.h"

/// A rail network as content draws it, in the space of its object:
///
///   {"Type": "PathsCreator", "Scale": 2, "EditorData": {"pathsData": [
///     {"Points": [{"At": [0, 0], "Label": "Home"}, {"At": [200, 0]}, {"At": [600, 0], "Label": "Quay"}]},
///     {"Points": [{"At": [200, 0]}, {"At": [320, 90], "Label": "Mill", "IsStop": true}]}]}}
///
/// Paths join where their anchors coincide, and get a crossing wherever else they meet.
class PathsCreator : public engine::Component {
 public:
  PathsCreatorData EditorData;
  /// One of the drawn paths has changed.
  engine::Listeners<> pathUpdated;
  std::int32_t SelectedPathIndex = -1;
  float Scale = 1;          ///< of its track and of the trains on it: a map that is seen from far away has larger ones
  float TailClearance = 0;  ///< how far from a switch its tracks are a train's width apart

  // What is drawn, in the space of its object. Each begins with a path when there is none.
  const VertexPath& selectedPath();
  std::vector<VertexPath> paths();
  std::vector<std::vector<VertexPath>> pathSegments();
  std::vector<BezierPath> bezierPaths();

  /// From here on it hears of changes; again does no harm.
  void InitializeEditorData();
  void SubscribeAddedPath();
  /// Before the path is removed.
  void UnsubscribeDeletedPath(std::size_t deletedPathIndex);
  void TriggerPathUpdate() { pathUpdated.Call(); }

  /// Gives the graph, in the space of the world. The MeshFilter beside it gets the visible track, and each object below
  /// it that is named like a point moves to that point.
  std::shared_ptr<NavigationPaths> Lay();

 private:
  PathsCreatorData& Drawn();
  void ShowTracks(const std::vector<Track>& tracks);
  void MoveIntoWorld(NavigationPaths& graph) const;

  bool _initialized = false;
  std::map<std::string, TrackMesh> _meshes;  ///< by the name of the object that shows it
  BOOST_DESCRIBE_CLASS(PathsCreator, (), (EditorData, Scale, TailClearance), (), ())
};
