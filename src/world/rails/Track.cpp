#include "world/rails/Track.h"

#include <algorithm>
#include <stdexcept>

#include "utils/maths/MathUtils.h"

using engine::Vector2;

namespace {

using Vertices = std::vector<VertexPath::Vertex>;

constexpr float VertexSpacing = 6;
constexpr float LeastBend = 0.06f;         ///< in degrees: a vertex that bends less is dropped
constexpr float LeastCrossingSine = 0.1f;  ///< flatter than this, two tracks are parting, not crossing
// At scale 1.
constexpr float DoubleTrackOffset = 6;
/// A little shorter than a train, which thus holds the switch while it stands there: the next one waits clear of its
/// way out.
constexpr float StubLength = 46;
constexpr float TaperLength = 36;

/// Takes the single track before the buffer stop off the line's end.
VertexPath CutStub(Vertices& middle, float scale) {
  const Vector2 end = middle.back().At;
  const auto isBeforeStub = [&](const auto& vertex) { return glm::distance(vertex.At, end) >= StubLength * scale; };
  const auto firstOfStub = std::find_if(middle.rbegin(), middle.rend(), isBeforeStub).base();
  if (firstOfStub - middle.begin() < 2) throw std::invalid_argument("A double track is too short for its buffer stop");
  VertexPath stub{{firstOfStub - 1, middle.end()}};
  middle.erase(firstOfStub, middle.end());
  return stub;
}

/// `offset` counts to the right. With a `taper` it comes back to the middle over that distance before the end.
VertexPath Beside(const Vertices& middle, float offset, float taper, std::string_view labelSuffix) {
  VertexPath line{middle};
  for (VertexPath::Vertex& vertex : line.Vertices) {
    const float apart = taper > 0 ? glm::smoothstep(0.0f, taper, glm::distance(vertex.At, middle.back().At)) : 1;
    vertex.At += Vector2(vertex.Heading.y, -vertex.Heading.x) * offset * apart;
    if (!vertex.Label.empty()) vertex.Label += labelSuffix;
  }
  return line;
}

void AddDoubleTrack(std::vector<Track>& tracks, const PathData& path, Vertices middle, float scale) {
  const bool endsAtStop = path.Points.back().IsStop;
  if (endsAtStop) tracks.push_back({CutStub(middle, scale), true, path.ShownBy});
  const float taper = endsAtStop ? TaperLength * scale : 0;
  tracks.push_back({Beside(middle, DoubleTrackOffset * scale, taper, ".Out"), false, path.ShownBy});
  tracks.push_back({Beside(middle, -DoubleTrackOffset * scale, taper, ".In"), false, path.ShownBy});
}

/// On the piece that ends at vertex `i`.
void AddCrossing(Vertices& line, std::size_t i, Vector2 at) {
  for (const std::size_t end : {i - 1, i}) {
    if (!Coincide(line[end].At, at)) continue;
    line[end].IsCrossing = true;
    return;
  }
  line.insert(line.begin() + static_cast<std::ptrdiff_t>(i), {.At = at, .IsCrossing = true});
}

/// Of the pieces from a to b and from c to d.
std::optional<Vector2> CrossingOf(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
  if (std::max(a.x, b.x) < std::min(c.x, d.x) || std::max(c.x, d.x) < std::min(a.x, b.x)) return {};
  if (std::abs(SineBetween(b - a, d - c)) < LeastCrossingSine) return {};
  const auto hit = MathUtils::LineLineIntersection2D(a, b - a, c, d - c);
  if (!hit || std::min(hit->OnFirst, hit->OnSecond) < 0 || std::max(hit->OnFirst, hit->OnSecond) > 1) return {};
  return hit->Point;
}

void AddCrossings(VertexPath& one, VertexPath& other) {
  Vertices &first = one.Vertices, &second = other.Vertices;
  for (std::size_t i = 1; i < first.size(); ++i) {
    for (std::size_t k = 1; k < second.size(); ++k) {
      const auto at = CrossingOf(first[i - 1].At, first[i].At, second[k - 1].At, second[k].At);
      if (!at || one.EndsAt(*at) || other.EndsAt(*at)) continue;
      AddCrossing(first, i, *at);
      AddCrossing(second, k, *at);
    }
  }
}

}  // namespace

std::vector<Track> LayTracks(const PathsCreatorData& drawn, float scale) {
  std::vector<Track> tracks;
  for (std::size_t i = 0; i < drawn.pathsData.size(); ++i) {
    const PathData& path = drawn.pathsData[i];
    VertexPath line = drawn.SampleEvenly(i, VertexSpacing);
    if (path.IsDouble) {
      AddDoubleTrack(tracks, path, std::move(line.Vertices), scale);
    } else {
      tracks.push_back({std::move(line), path.Points.back().IsStop, path.ShownBy});
    }
  }
  for (Track& track : tracks) track.Line.DropStraightVertices(LeastBend);
  for (std::size_t i = 0; i < tracks.size(); ++i) {
    for (std::size_t k = 0; k < i; ++k) AddCrossings(tracks[i].Line, tracks[k].Line);
  }
  return tracks;
}
