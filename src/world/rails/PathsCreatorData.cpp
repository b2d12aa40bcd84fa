/*
 * Turns drawn anchors into Bézier curves and samples these into lines of vertices. A curve needs a
 * heading at each anchor, and at a junction that heading comes from the path drawn earliest there.
 * A change in one path can therefore bend later ones, which is why an edit drops the samples of
 * all paths. GetVertexPath samples a path when it is asked for and keeps the result in the path
 * itself.
 */
#include "world/rails/PathsCreatorData.h"

#include <algorithm>
#include <stdexcept>

using engine::Vector2;

namespace {

// JoinedAnchors looks within twice this size, so anchors less than 0.05 apart form a junction.
constexpr float JunctionHandleSize = 0.025f;
constexpr float NewPathLength = 100;
// Curves are first sampled this finely, and then the vertices that hardly bend are dropped.
constexpr float FineSpacing = 0.1f;

void CheckAnchors(const PathData& path) {
  const std::vector<PointData>& anchors = path.Points;
  const auto same = [](const PointData& a, const PointData& b) { return Coincide(a.At, b.At); };
  // Equal neighbours would leave a direction of zero length, which cannot be normalized in
  // EvenHeading. The last and first anchors are neighbours only when the path is closed.
  if (anchors.size() < 2 || std::ranges::adjacent_find(anchors, same) != anchors.end() ||
      (path.IsClosed && same(anchors.front(), anchors.back()))) {
    throw std::invalid_argument("A path needs two anchors or more, each apart from the one before it");
  }
}

/// Halfway between the directions from the anchor before it and to the one after it.
Vector2 EvenHeading(const PathData& path, std::size_t i) {
  const std::vector<PointData>& anchors = path.Points;
  const std::size_t count = anchors.size();
  Vector2 sum{0, 0};
  // Both directions are normalized before they are added, so a far neighbour weighs no more than a
  // near one. From (0, 0) over (10, 0) to (10, 30) the middle heading is (0.71, 0.71).
  if (i > 0 || path.IsClosed) sum += glm::normalize(anchors[i].At - anchors[(i + count - 1) % count].At);
  if (i + 1 < count || path.IsClosed) sum += glm::normalize(anchors[(i + 1) % count].At - anchors[i].At);
  // A closed path turns right round at an anchor between two that lie the same way.
  return glm::normalize(glm::length(sum) > 0.01f ? sum : anchors[(i + 1) % count].At - anchors[i].At);
}

/// Half the way to both neighbours: at an end, to the only one.
float MeanReach(const PathData& path, std::size_t i) {
  const std::vector<PointData>& anchors = path.Points;
  const std::size_t count = anchors.size();
  const auto to = [&](std::size_t other) { return glm::distance(anchors[i].At, anchors[other % count].At); };
  if (!path.IsClosed && i == 0) return to(1);
  if (!path.IsClosed && i + 1 == count) return to(i - 1);
  // Adding count before taking 1 away keeps the unsigned index from wrapping at the first anchor.
  // Neighbours 100 and 300 away give 200.
  return (to(i + 1) + to(i + count - 1)) / 2;
}

}  // namespace

void PathsCreatorData::Initialize() {
  if (pathsData.empty()) AddBezierPath();
}

void PathsCreatorData::OnPathModified(std::size_t i) {
  // Dropped before the listeners are called, so that one which asks for a line at once gets the
  // new one.
  for (const PathData& path : pathsData) path.Sampled.reset();
  pathsData.at(i).Changed.Call();
}

void PathsCreatorData::AddBezierPath() {
  pathsData.push_back({.Points = {{.At = {0, 0}}, {.At = {NewPathLength, 0}}}});
}

void PathsCreatorData::RemoveBezierPath(std::size_t index) {
  if (pathsData.size() == 1 || index >= pathsData.size()) return;
  pathsData.erase(pathsData.begin() + std::ptrdiff_t(index));
  // The paths that remain may have taken a heading from the one removed. Their indexes after it
  // have moved down by one too.
  for (const PathData& path : pathsData) path.Sampled.reset();
}

void PathsCreatorData::ResetBezierPaths() {
  pathsData.clear();
  AddBezierPath();
}

Vector2 PathsCreatorData::HeadingAt(std::size_t pathIndex, std::size_t anchor) const {
  const PathData& path = pathsData[pathIndex];
  CheckAnchors(path);
  if (const auto degrees = path.Points[anchor].Heading) {
    // The vector holds x and z, hence the sine first: 0 degrees gives (0, 1) and 90 gives (1, 0).
    return {std::sin(glm::radians(*degrees)), std::cos(glm::radians(*degrees))};
  }
  const Vector2 even = EvenHeading(path, anchor);
  const std::vector<Handle> joined = JoinedAnchors(pathIndex, anchor);
  // Joined anchors are listed by rising path index, so the front one belongs to the earliest other
  // path. If that was drawn later than this one, this path sets the heading itself. Otherwise the
  // call below goes to a lower index, which is why the recursion ends.
  if (joined.empty() || joined.front().PathIndex > pathIndex) return even;
  const Vector2 earlier = HeadingAt(joined.front().PathIndex, joined.front().PointIndex / BezierPath::PointsPerSegment);
  // Both paths share a line at the junction but may run opposite ways along it. An earlier heading
  // of (1, 0) against an own one of (-0.8, 0.6) has a negative product, so (-1, 0) is used.
  return glm::dot(earlier, even) < 0 ? -earlier : earlier;
}

BezierPath PathsCreatorData::GetBezierPath(std::size_t i) const {
  const PathData& drawn = GetPathCreatorData(i);
  CheckAnchors(drawn);
  const std::vector<PointData>& anchors = drawn.Points;
  BezierPath path{{anchors.front().At}};
  // A closed path has one more curve, from its last anchor back to the first.
  const std::size_t segments = drawn.IsClosed ? anchors.size() : anchors.size() - 1;
  for (std::size_t first = 0; first < segments; ++first) {
    const std::size_t next = (first + 1) % anchors.size();
    const Vector2 from = anchors[first].At, to = anchors[next].At;
    const float distance = glm::distance(from, to);
    const auto control = [&](std::size_t anchor) {
      // Free controls lie on the straight line between the two anchors, so neither headings nor
      // junctions matter in this mode.
      if (drawn.ControlPointMode == ControlMode::Free) return (to - from) * AutoControlLength;
      const bool isMirrored = drawn.ControlPointMode == ControlMode::Mirrored;
      // With anchors 100 apart and a factor of 0.38, a control lies 38 from its anchor. Mirrored
      // uses the mean reach instead, which is the same for the curves on both sides of the anchor
      // and so puts both controls equally far.
      return HeadingAt(i, anchor) * (isMirrored ? MeanReach(drawn, anchor) : distance) * AutoControlLength;
    };
    // Each curve adds three points to the first anchor: three anchors of an open path give seven
    // points, with the anchors at 0, 3 and 6.
    path.Points.insert(path.Points.end(), {from + control(first), to - control(next), to});
  }
  return path;
}

std::vector<BezierPath> PathsCreatorData::GetBezierPaths() const {
  std::vector<BezierPath> paths;
  for (std::size_t i = 0; i < pathsData.size(); ++i) paths.push_back(GetBezierPath(i));
  return paths;
}

VertexPath PathsCreatorData::SampleEvenly(std::size_t i, float spacing) const {
  VertexPath line = GetBezierPath(i).Sample(spacing);
  const float angle = glm::radians(pathsData[i].GlobalNormalsAngle);
  std::size_t anchor = 0;
  for (VertexPath::Vertex& vertex : line.Vertices) {
    // The heading turned a quarter: (0, 1) gives (1, 0). An angle of 0 leaves the normal flat on
    // this side, and 90 degrees points it straight up.
    const engine::Vector3 side = OnGround({vertex.Heading.y, -vertex.Heading.x});
    vertex.Normal = side * std::cos(angle) + engine::Vector3(0, 1, 0) * std::sin(angle);
    // Vertices come in the order of the anchors, so counting is enough to match them. The
    // remainder gives the first label again where a closed path returns to its first anchor.
    if (vertex.IsAnchor) vertex.Label = pathsData[i].Points[anchor++ % pathsData[i].Points.size()].Label;
  }
  return line;
}

VertexPath PathsCreatorData::WithoutStraightVertices(VertexPath line) const {
  line.DropStraightVertices(vertexPathMaxAngleError, vertexPathMinVertexSpacing);
  return line;
}

const VertexPath& PathsCreatorData::GetVertexPath(std::size_t i) const {
  std::optional<VertexPath>& sampled = GetPathCreatorData(i).Sampled;
  // An edit made directly in the points or the sampling settings does not show here until
  // OnPathModified has emptied the sample.
  if (!sampled) sampled = WithoutStraightVertices(SampleEvenly(i, FineSpacing));
  return *sampled;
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
  // An empty list throws here. Each segment then adds its points without its first anchor, so the
  // listed segments should follow one another. The result has no labels, which SampleEvenly alone
  // fills in.
  BezierPath joined{{whole.GetPointsInSegment(segmentIndexes.at(0)).front()}};
  for (const std::size_t segment : segmentIndexes) {
    const auto afterFirstAnchor = whole.GetPointsInSegment(segment).subspan(1);
    joined.Points.insert(joined.Points.end(), afterFirstAnchor.begin(), afterFirstAnchor.end());
  }
  return WithoutStraightVertices(joined.Sample(FineSpacing));
}

std::vector<std::vector<VertexPath>> PathsCreatorData::GetVertexPathsSegments() const {
  std::vector<std::vector<VertexPath>> paths;
  for (const BezierPath& path : GetBezierPaths()) {
    std::vector<VertexPath> segments;
    // The current path has not been added yet, so the size of the result is its index.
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
  // Handle 6 is anchor 2, as two control points lie between neighbouring anchors.
  const Vector2 place = GetPathCreatorData(pathIndex).Points.at(handleIndex / BezierPath::PointsPerSegment).At;
  for (std::size_t other = 0; other < pathsData.size(); ++other) {
    // A path that touches itself makes no junction.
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
    // The marks have no part in the curves, so the samples can stay. Anchors between the two ends
    // keep the marks they have.
    anchors.front().IsSpawn = JoinedAnchors(i, 0).empty();
    anchors.back().IsDespawn = JoinedAnchors(i, anchors.size() - 1).empty();
  }
}
