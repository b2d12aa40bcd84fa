#include "world/rails/PathsCreatorData.h"

#include <algorithm>
#include <stdexcept>

using engine::Vector2;

namespace {

constexpr float JunctionHandleSize = 0.025f;
constexpr float NewPathLength = 100;

void CheckAnchors(const std::vector<PointData>& anchors) {
  const auto same = [](const PointData& a, const PointData& b) { return Coincide(a.At, b.At); };
  if (anchors.size() < 2 || std::ranges::adjacent_find(anchors, same) != anchors.end()) {
    throw std::invalid_argument("A path needs two anchors or more, each apart from the one before it");
  }
}

/// Halfway between the directions from the anchor before it and to the one after it.
Vector2 EvenHeading(const std::vector<PointData>& anchors, std::size_t i) {
  Vector2 sum{0, 0};
  if (i > 0) sum += glm::normalize(anchors[i].At - anchors[i - 1].At);
  if (i + 1 < anchors.size()) sum += glm::normalize(anchors[i + 1].At - anchors[i].At);
  return glm::normalize(sum);
}

}  // namespace

void PathsCreatorData::AddBezierPath() {
  pathsData.push_back({.Points = {{.At = {0, 0}}, {.At = {NewPathLength, 0}}}});
}

void PathsCreatorData::RemoveBezierPath(std::size_t index) {
  if (pathsData.size() > 1 && index < pathsData.size()) pathsData.erase(pathsData.begin() + std::ptrdiff_t(index));
}

void PathsCreatorData::ResetBezierPaths() {
  pathsData.clear();
  AddBezierPath();
}

Vector2 PathsCreatorData::HeadingAt(std::size_t pathIndex, std::size_t anchor) const {
  const std::vector<PointData>& anchors = pathsData[pathIndex].Points;
  CheckAnchors(anchors);
  if (const auto degrees = anchors[anchor].Heading) {
    return {std::sin(glm::radians(*degrees)), std::cos(glm::radians(*degrees))};
  }
  const Vector2 even = EvenHeading(anchors, anchor);
  const std::vector<Handle> joined = JoinedAnchors(pathIndex, anchor);
  if (joined.empty() || joined.front().PathIndex > pathIndex) return even;
  const Vector2 earlier = HeadingAt(joined.front().PathIndex, joined.front().PointIndex / BezierPath::PointsPerSegment);
  return glm::dot(earlier, even) < 0 ? -earlier : earlier;
}

BezierPath PathsCreatorData::GetBezierPath(std::size_t i) const {
  const std::vector<PointData>& anchors = GetPathCreatorData(i).Points;
  CheckAnchors(anchors);
  BezierPath path{{anchors.front().At}};
  for (std::size_t next = 1; next < anchors.size(); ++next) {
    const Vector2 from = anchors[next - 1].At, to = anchors[next].At;
    const float reach = glm::distance(from, to) * AutoControlLength;
    path.Points.insert(path.Points.end(), {from + HeadingAt(i, next - 1) * reach, to - HeadingAt(i, next) * reach, to});
  }
  return path;
}

std::vector<BezierPath> PathsCreatorData::GetBezierPaths() const {
  std::vector<BezierPath> paths;
  for (std::size_t i = 0; i < pathsData.size(); ++i) paths.push_back(GetBezierPath(i));
  return paths;
}

VertexPath PathsCreatorData::GetVertexPath(std::size_t i) const {
  VertexPath line = GetBezierPath(i).Sample(vertexPathMinVertexSpacing);
  auto anchor = pathsData[i].Points.begin();
  for (VertexPath::Vertex& vertex : line.Vertices) {
    if (vertex.IsAnchor) vertex.Label = (anchor++)->Label;
  }
  return line;
}

std::vector<VertexPath> PathsCreatorData::GetVertexPaths() const {
  std::vector<VertexPath> lines;
  for (std::size_t i = 0; i < pathsData.size(); ++i) lines.push_back(GetVertexPath(i));
  return lines;
}

VertexPath PathsCreatorData::GetVertexPathForSegment(std::size_t pathIndex, std::size_t segmentIndex) const {
  return GetVertexPathForSegments(pathIndex, {segmentIndex});
}

VertexPath PathsCreatorData::GetVertexPathForSegments(std::size_t pathIndex,
                                                      const std::vector<std::size_t>& segmentIndexes) const {
  const BezierPath whole = GetBezierPath(pathIndex);
  BezierPath joined{{whole.GetPointsInSegment(segmentIndexes.at(0)).front()}};
  for (const std::size_t segment : segmentIndexes) {
    const auto afterFirstAnchor = whole.GetPointsInSegment(segment).subspan(1);
    joined.Points.insert(joined.Points.end(), afterFirstAnchor.begin(), afterFirstAnchor.end());
  }
  return joined.Sample(vertexPathMinVertexSpacing);
}

std::vector<std::vector<VertexPath>> PathsCreatorData::GetVertexPathsSegments() const {
  std::vector<std::vector<VertexPath>> paths;
  for (const BezierPath& path : GetBezierPaths()) {
    std::vector<VertexPath> segments;
    for (std::size_t i = 0; i < path.NumSegments(); ++i) segments.push_back(GetVertexPathForSegment(paths.size(), i));
    paths.push_back(std::move(segments));
  }
  return paths;
}

std::vector<PathsCreatorData::Handle> PathsCreatorData::GetSnappedHandlesData(std::size_t pathIndex,
                                                                              std::size_t handleIndex,
                                                                              float handleSize) const {
  std::vector<Handle> snapped;
  if (handleIndex % BezierPath::PointsPerSegment != 0) return snapped;
  const Vector2 place = GetPathCreatorData(pathIndex).Points.at(handleIndex / BezierPath::PointsPerSegment).At;
  for (std::size_t other = 0; other < pathsData.size(); ++other) {
    if (other == pathIndex) continue;
    const std::vector<PointData>& anchors = pathsData[other].Points;
    for (std::size_t i = 0; i < anchors.size(); ++i) {
      if (glm::distance(anchors[i].At, place) < 2 * handleSize)
        snapped.push_back({other, i * BezierPath::PointsPerSegment});
    }
  }
  return snapped;
}

std::vector<PathsCreatorData::Handle> PathsCreatorData::JoinedAnchors(std::size_t pathIndex, std::size_t anchor) const {
  return GetSnappedHandlesData(pathIndex, anchor * BezierPath::PointsPerSegment, JunctionHandleSize);
}

void PathsCreatorData::AutomarkSpawnDespawn() {
  for (std::size_t i = 0; i < pathsData.size(); ++i) {
    std::vector<PointData>& anchors = pathsData[i].Points;
    if (anchors.empty()) continue;
    anchors.front().IsSpawn = JoinedAnchors(i, 0).empty();
    anchors.back().IsDespawn = JoinedAnchors(i, anchors.size() - 1).empty();
  }
}
