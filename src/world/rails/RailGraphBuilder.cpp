/*
 * Turns laid tracks into a graph of location points joined by path segments. The points of all
 * tracks are added before the first segment, because a segment is cut wherever a vertex meets a
 * known point, even one that only another track brought in. Segments copy the names of their end
 * points and are listed by index at both, so names must be settled by then. The crossings are
 * checked last, once their arms are complete.
 */
#include "world/rails/RailGraphBuilder.h"

#include <fmt/format.h>

#include <stdexcept>

std::shared_ptr<NavigationPaths> RailGraphBuilder::Build(const std::vector<Track>& tracks) {
  RailGraphBuilder builder;
  for (const Track& track : tracks) builder.AddPoints(track.Line);
  for (const Track& track : tracks) builder.AddSegments(track.Line);
  builder.CheckCrossings();
  builder._graph->CalculateCachedData();
  return builder._graph;
}

// With more arms it would count as a switch, and routes would change over to the track of the opposite direction.
void RailGraphBuilder::CheckCrossings() const {
  for (const NavigationLocationPoint& point : _graph->LocationPoints) {
    if (!point.Crossroads || point.ConnectedSegmentIndexes.size() == 4) continue;
    throw std::invalid_argument(
        fmt::format("More than two tracks cross at {:.0f}, {:.0f}", point.Position.x, point.Position.z));
  }
}

NavigationLocationPoint* RailGraphBuilder::FindPoint(engine::Vector2 at) const {
  for (NavigationLocationPoint& point : _graph->LocationPoints) {
    if (Coincide({point.Position.x, point.Position.z}, at)) return &point;
  }
  return nullptr;
}

void RailGraphBuilder::AddPoints(const VertexPath& line) {
  for (const VertexPath::Vertex& vertex : line.Vertices) {
    if (vertex.IsCrossing || !vertex.Label.empty() || line.EndsAt(vertex.At)) AddPoint(vertex);
  }
}

void RailGraphBuilder::AddPoint(const VertexPath::Vertex& vertex) {
  NavigationLocationPoint* point = FindPoint(vertex.At);
  if (point == nullptr) {
    point = &_graph->LocationPoints.emplace_back();
    // Counted after the insertion, so the first point is "#1". A label replaces this name, also
    // when a later track brings it to the same place.
    point->Name = "#" + std::to_string(_graph->LocationPoints.size());
    point->Position = OnGround(vertex.At);
  }
  if (!vertex.Label.empty()) point->Name = vertex.Label;
  point->Crossroads |= vertex.IsCrossing;
}

void RailGraphBuilder::AddSegments(const VertexPath& line) {
  std::size_t start = 0;
  for (std::size_t i = 1; i < line.Vertices.size(); ++i) {
    // Neighbouring segments share the vertex at the cut: with points at vertices 0, 2 and 4 the
    // pieces are 0 to 2 and 2 to 4.
    if (FindPoint(line.Vertices[i].At) == nullptr) continue;
    AddSegment(std::span(line.Vertices).subspan(start, i + 1 - start));
    start = i;
  }
}

void RailGraphBuilder::AddSegment(std::span<const VertexPath::Vertex> vertices) {
  NavigationLocationPoint& start = *FindPoint(vertices.front().At);
  NavigationLocationPoint& end = *FindPoint(vertices.back().At);
  const int index = static_cast<int>(_graph->PathSegments.size());
  NavigationPathSegment& segment = _graph->PathSegments.emplace_back();
  segment.Name = start.Name + " - " + end.Name;
  segment.TerminationNames = {start.Name, end.Name};
  for (int id = 0; const VertexPath::Vertex& vertex : vertices) segment.Points.push_back({id++, OnGround(vertex.At)});
  for (NavigationLocationPoint* point : {&start, &end}) {
    // Segments 3 and 4 of one track and 7 and 8 of the other arrive as 3, 4, 7, 8 and are swapped
    // to 3, 7, 4, 8.
    std::vector<int>& arms = point->ConnectedSegmentIndexes;
    arms.push_back(index);
    // A crossing has got the two arms of one track, then those of the other: opposite ones belong at 0 and 2.
    if (point->Crossroads && arms.size() == 4) std::swap(arms[1], arms[2]);
  }
}
