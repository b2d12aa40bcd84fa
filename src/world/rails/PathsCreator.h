#pragma once
#include "engine/graphics/Mesh.h"
#include "engine/scene/Component.h"
#include "world/rails/PathsCreatorData.h"

/// A rail network as content draws it, in the space of its object:
///
///   {"Type": "PathsCreator", "Paths": [
///     {"Points": [{"At": [0, 0], "Label": "Home"}, {"At": [200, 0]}, {"At": [600, 0], "Label": "Quay"}]},
///     {"Points": [{"At": [200, 0]}, {"At": [320, 90], "Label": "Mill", "IsStop": true}]}]}
class PathsCreator : public engine::Component {
 public:
  std::vector<PathData> Paths;

  /// Gives the graph, in the space of the world. The MeshFilter beside it gets the visible track, and each object below
  /// it that is named like a point moves to that point.
  std::shared_ptr<NavigationPaths> Lay();

 private:
  void DrawTrack(const NavigationPaths& graph);

  engine::Mesh _track;
  BOOST_DESCRIBE_CLASS(PathsCreator, (), (Paths), (), ())
};
