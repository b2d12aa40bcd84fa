#pragma once
#include <boost/describe.hpp>

#include "world/rails/NavigationPaths.h"

/// An anchor of a drawn path.
struct PointData {
  engine::Vector2 At{0, 0};  ///< x and z
  std::string Label;         ///< makes it a point of the graph with this name
  /// In degrees: 0 is along z, 90 along x. Without it the path leaves a junction as the path drawn earlier does, and
  /// elsewhere bends evenly between its neighbours.
  std::optional<float> Heading;
  bool IsStop = false;  ///< on the last anchor: the track ends at a buffer stop
};
BOOST_DESCRIBE_STRUCT(PointData, (), (At, Label, Heading, IsStop))

/// Bézier curves from anchor to anchor.
struct PathData {
  std::vector<PointData> Points;
  /// Two tracks side by side, whose points are named "LABEL.Out" (the right one) and "LABEL.In". Before a buffer stop
  /// they join, so that a train comes on one and backs out on the other.
  bool IsDouble = false;
};
BOOST_DESCRIBE_STRUCT(PathData, (), (Points, IsDouble))

/// Paths join where their anchors coincide, and get a crossing wherever else they meet. Throws when a path has fewer
/// than two anchors or the same one twice in a row.
std::shared_ptr<NavigationPaths> CreateRailGraph(const std::vector<PathData>& paths);
