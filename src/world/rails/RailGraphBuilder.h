#pragma once
#include "world/rails/NavigationPaths.h"
#include "world/rails/Track.h"

/// Makes the graph of some tracks: a point at each end, label and crossing, and segments between them. A track that
/// ends on a vertex of another joins it there.
class RailGraphBuilder {
 public:
  /// Throws when more than two cross in one place.
  static std::shared_ptr<NavigationPaths> Build(const std::vector<Track>& tracks);

 private:
  NavigationLocationPoint* FindPoint(engine::Vector2 at) const;
  void CheckCrossings() const;
  void AddPoints(const VertexPath& line);
  void AddPoint(const VertexPath::Vertex& vertex);
  void AddSegments(const VertexPath& line);
  void AddSegment(std::span<const VertexPath::Vertex> vertices);

  std::shared_ptr<NavigationPaths> _graph = std::make_shared<NavigationPaths>();
};
