#include "world/rails/PathsCreatorData.h"

#include <algorithm>
#include <span>
#include <stdexcept>

#include "utils/maths/MathUtils.h"

namespace {

using engine::Vector2;

constexpr float VertexSpacing = 6;
constexpr float HandleLength = 0.38f;  ///< as a part of the distance between two anchors
constexpr float SamePlace = 0.05f;
constexpr float LeastBend = 1e-3f;          ///< sine of the angle below which a vertex is not worth keeping
constexpr float LeastCrossingAngle = 0.1f;  ///< likewise: flatter than this, two tracks are parting, not crossing
constexpr float DoubleTrackOffset = 6;
/// Shorter than a train, which thus holds the switch while it stands there: the next one waits clear of its way out.
constexpr float StubLength = 36;
constexpr float TaperLength = 48;

struct Vertex {
  Vector2 At{0, 0};
  Vector2 Heading{0, 0};
  std::string Label;
  bool IsAnchor = false;
  bool IsCrossing = false;
};
using Line = std::vector<Vertex>;

bool Coincide(Vector2 a, Vector2 b) { return glm::distance(a, b) < SamePlace; }
float Sine(Vector2 a, Vector2 b) { return (a.x * b.y - a.y * b.x) / (glm::length(a) * glm::length(b)); }

Vector2 HeadingAt(const std::vector<PointData>& points, std::size_t i, const std::vector<Line>& earlier) {
  const PointData& point = points[i];
  if (point.Heading) return {std::sin(glm::radians(*point.Heading)), std::cos(glm::radians(*point.Heading))};
  Vector2 even{0, 0};
  if (i > 0) even += glm::normalize(point.At - points[i - 1].At);
  if (i + 1 < points.size()) even += glm::normalize(points[i + 1].At - point.At);
  for (const Line& line : earlier) {
    for (const Vertex& other : line) {
      if (!other.IsAnchor || !Coincide(other.At, point.At)) continue;
      return glm::dot(other.Heading, even) < 0 ? -other.Heading : other.Heading;
    }
  }
  return glm::normalize(even);
}

/// The vertices between two anchors.
void AddCurve(Line& line, const Vertex from, const Vertex& to) {
  const float distance = glm::distance(from.At, to.At);
  const Vector2 first = from.At + from.Heading * distance * HandleLength;
  const Vector2 second = to.At - to.Heading * distance * HandleLength;
  const int steps = static_cast<int>(std::ceil(distance / VertexSpacing));
  for (int step = 1; step < steps; ++step) {
    const float t = static_cast<float>(step) / static_cast<float>(steps);
    const Vector2 middle = glm::mix(first, second, t);
    const Vector2 before = glm::mix(glm::mix(from.At, first, t), middle, t);
    const Vector2 after = glm::mix(middle, glm::mix(second, to.At, t), t);
    line.push_back({.At = glm::mix(before, after, t), .Heading = glm::normalize(after - before)});
  }
}

Line Sample(const std::vector<PointData>& points, const std::vector<Line>& earlier) {
  const auto same = [](const PointData& a, const PointData& b) { return Coincide(a.At, b.At); };
  if (points.size() < 2 || std::ranges::adjacent_find(points, same) != points.end()) {
    throw std::invalid_argument("A path needs two anchors or more, each apart from the one before it");
  }
  Line line;
  for (std::size_t i = 0; i < points.size(); ++i) {
    const Vertex anchor{points[i].At, HeadingAt(points, i, earlier), points[i].Label, true};
    if (i > 0) AddCurve(line, line.back(), anchor);
    line.push_back(anchor);
  }
  return line;
}

void AddDoubleTrack(std::vector<Line>& tracks, Line middle, bool endsAtStop) {
  if (endsAtStop) {
    const auto isBeforeStub = [&](const Vertex& v) { return glm::distance(v.At, middle.back().At) >= StubLength; };
    const auto junction = std::find_if(middle.rbegin(), middle.rend(), isBeforeStub).base();
    if (junction - middle.begin() < 2) throw std::invalid_argument("A double track is too short for its buffer stop");
    tracks.emplace_back(junction - 1, middle.end());
    middle.erase(junction, middle.end());
  }
  for (const auto& [side, suffix] : {std::pair(1.0f, ".Out"), std::pair(-1.0f, ".In")}) {
    for (Vertex& vertex : tracks.emplace_back(middle)) {
      const float apart =
          endsAtStop ? glm::smoothstep(0.0f, TaperLength, glm::distance(vertex.At, middle.back().At)) : 1;
      vertex.At += Vector2(vertex.Heading.y, -vertex.Heading.x) * side * DoubleTrackOffset * apart;
      if (!vertex.Label.empty()) vertex.Label += suffix;
    }
  }
}

void DropStraightVertices(Line& line) {
  Line kept{line.front()};
  for (std::size_t i = 1; i + 1 < line.size(); ++i) {
    const bool bends = std::abs(Sine(line[i].At - kept.back().At, line[i + 1].At - line[i].At)) >= LeastBend;
    if (bends || line[i].IsAnchor) kept.push_back(line[i]);
  }
  kept.push_back(line.back());
  line = std::move(kept);
}

/// On the piece that ends at vertex `i`.
void AddCrossing(Line& line, std::size_t i, Vector2 at) {
  for (const std::size_t end : {i - 1, i}) {
    if (!Coincide(line[end].At, at)) continue;
    line[end].IsCrossing = true;
    return;
  }
  line.insert(line.begin() + static_cast<std::ptrdiff_t>(i), {.At = at, .IsCrossing = true});
}

bool EndsAt(const Line& line, Vector2 at) { return Coincide(line.front().At, at) || Coincide(line.back().At, at); }

void AddCrossings(Line& one, Line& other) {
  for (std::size_t i = 1; i < one.size(); ++i) {
    for (std::size_t k = 1; k < other.size(); ++k) {
      const Vector2 a = one[i - 1].At, b = one[i].At, c = other[k - 1].At, d = other[k].At;
      if (std::max(a.x, b.x) < std::min(c.x, d.x) || std::max(c.x, d.x) < std::min(a.x, b.x)) continue;
      const auto hit = MathUtils::LineLineIntersection2D(a, b - a, c, d - c);
      if (!hit || std::min(hit->OnFirst, hit->OnSecond) < 0 || std::max(hit->OnFirst, hit->OnSecond) > 1) continue;
      if (std::abs(Sine(b - a, d - c)) < LeastCrossingAngle) continue;
      if (EndsAt(one, hit->Point) || EndsAt(other, hit->Point)) continue;
      AddCrossing(one, i, hit->Point);
      AddCrossing(other, k, hit->Point);
    }
  }
}

class GraphBuilder {
 public:
  std::shared_ptr<NavigationPaths> Build(const std::vector<Line>& tracks) {
    for (const Line& track : tracks) {
      for (const Vertex& vertex : track) {
        if (vertex.IsCrossing || !vertex.Label.empty() || EndsAt(track, vertex.At)) AddPoint(vertex);
      }
    }
    for (const Line& track : tracks) AddSegments(track);
    _graph->CalculateCachedData();
    return _graph;
  }

 private:
  static engine::Vector3 OnGround(Vector2 at) { return {at.x, 0, at.y}; }

  NavigationLocationPoint* FindPoint(Vector2 at) const {
    for (NavigationLocationPoint& point : _graph->LocationPoints) {
      if (Coincide({point.Position.x, point.Position.z}, at)) return &point;
    }
    return nullptr;
  }

  void AddPoint(const Vertex& vertex) {
    NavigationLocationPoint* point = FindPoint(vertex.At);
    if (point == nullptr) {
      point = &_graph->LocationPoints.emplace_back();
      point->Name = "#" + std::to_string(_graph->LocationPoints.size());
      point->Position = OnGround(vertex.At);
    }
    if (!vertex.Label.empty()) point->Name = vertex.Label;
    point->Crossroads |= vertex.IsCrossing;
  }

  void AddSegments(const Line& track) {
    std::size_t start = 0;
    for (std::size_t i = 1; i < track.size(); ++i) {
      if (FindPoint(track[i].At) == nullptr) continue;
      AddSegment(std::span(track).subspan(start, i + 1 - start));
      start = i;
    }
  }

  void AddSegment(std::span<const Vertex> vertices) {
    NavigationLocationPoint& start = *FindPoint(vertices.front().At);
    NavigationLocationPoint& end = *FindPoint(vertices.back().At);
    const int index = static_cast<int>(_graph->PathSegments.size());
    NavigationPathSegment& segment = _graph->PathSegments.emplace_back();
    segment.Name = start.Name + " - " + end.Name;
    segment.TerminationNames = {start.Name, end.Name};
    for (int id = 0; const Vertex& vertex : vertices) segment.Points.push_back({id++, OnGround(vertex.At)});
    for (NavigationLocationPoint* point : {&start, &end}) {
      std::vector<int>& arms = point->ConnectedSegmentIndexes;
      arms.push_back(index);
      // A crossing has got the two arms of one track, then those of the other: opposite ones belong at 0 and 2.
      if (point->Crossroads && arms.size() == 4) std::swap(arms[1], arms[2]);
    }
  }

  std::shared_ptr<NavigationPaths> _graph = std::make_shared<NavigationPaths>();
};

}  // namespace

std::shared_ptr<NavigationPaths> CreateRailGraph(const std::vector<PathData>& paths) {
  std::vector<Line> drawn, tracks;
  for (const PathData& path : paths) {
    Line line = Sample(path.Points, drawn);
    if (path.IsDouble) {
      AddDoubleTrack(tracks, line, path.Points.back().IsStop);
    } else {
      tracks.push_back(line);
    }
    drawn.push_back(std::move(line));
  }
  for (Line& track : tracks) DropStraightVertices(track);
  for (std::size_t i = 0; i < tracks.size(); ++i) {
    for (std::size_t k = 0; k < i; ++k) AddCrossings(tracks[i], tracks[k]);
  }
  return GraphBuilder().Build(tracks);
}
