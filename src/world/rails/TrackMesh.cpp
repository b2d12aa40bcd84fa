/*
 * Builds the visible geometry of tracks from flat coloured strips, with a box at a buffer stop.
 * Add turns a track into sections, each a place with a unit heading, and sweeps the strips along
 * them; a sleeper is a strip of just two sections. Each call appends to what the mesh already
 * holds, so several tracks can share one. Sizes are written for scale 1 and multiplied by _scale.
 */
#include "world/rails/TrackMesh.h"

#include "engine/graphics/ShapeMesh.h"

using engine::Vector2;
using engine::Vector3;

/// A flat strip along the track, at scale 1.
struct TrackMesh::Band {
  float Offset;  ///< of its middle, to the right
  float Width;
  float Height;
  engine::Color Color;
};

namespace {

constexpr engine::Color BallastColor{0.84f, 0.80f, 0.70f};
constexpr engine::Color SleeperColor{0.72f, 0.62f, 0.48f};
constexpr engine::Color RailColor{0.38f, 0.45f, 0.52f};
constexpr engine::Color BufferColor{0.87f, 0.42f, 0.33f};
constexpr float SleeperSpacing = 4.4f;
constexpr float SleeperDepth = 1.7f;

}  // namespace

void TrackMesh::Add(const Track& track) {
  const std::vector<VertexPath::Vertex>& vertices = track.Line.Vertices;
  std::vector<Section> line;
  for (std::size_t i = 0; i < vertices.size(); ++i) {
    // The sum of both neighbouring directions halves the bend, so a strip keeps its edges joined
    // there: (1, 0) and (0, 1) give about (0.71, 0.71). Vertices in a row must lie apart, as a
    // zero length has no direction.
    Vector2 heading{0, 0};
    if (i > 0) heading += glm::normalize(vertices[i].At - vertices[i - 1].At);
    if (i + 1 < vertices.size()) heading += glm::normalize(vertices[i + 1].At - vertices[i].At);
    line.push_back({vertices[i].At, glm::normalize(heading)});
  }
  // The heights 0.35, 0.65 for sleepers and 1 for rails keep the layers from lying in one plane.
  AddBand({0, 9.4f, 0.35f, BallastColor}, line);
  AddBand({-2.2f, 0.7f, 1, RailColor}, line);
  AddBand({2.2f, 0.7f, 1, RailColor}, line);
  AddSleepers(line);
  if (track.EndsAtBufferStop) AddBufferStop(line.back());
}

void TrackMesh::AddBand(const Band& band, std::span<const Section> sections) {
  for (const Section& section : sections) {
    const auto next = static_cast<std::uint32_t>(Vertices.size());
    const Vector3 right{section.Heading.y, 0, -section.Heading.x};
    for (const float edge : {band.Offset - band.Width / 2, band.Offset + band.Width / 2}) {
      const Vector3 corner = OnGround(section.At) + (right * edge + Vector3(0, band.Height, 0)) * _scale;
      Vertices.push_back({.Position = corner, .Color = band.Color, .Normal = {0, 1, 0}});
    }
    if (&section == sections.data()) continue;
    // Each section adds a left and a right corner. With next at 2, the triangles 0, 2, 3 and 0, 3,
    // 1 close the gap to the section before.
    Indices.insert(Indices.end(), {next - 2, next, next + 1, next - 2, next + 1, next - 1});
  }
}

void TrackMesh::AddSleepers(std::span<const Section> line) {
  const float spacing = SleeperSpacing * _scale;
  float along = spacing / 2;  // on the piece at hand
  for (std::size_t i = 1; i < line.size(); ++i) {
    const float length = glm::distance(line[i - 1].At, line[i].At);
    const Vector2 heading = (line[i].At - line[i - 1].At) / length;
    const Vector2 half = heading * SleeperDepth * _scale / 2.0f;
    for (; along < length; along += spacing) {
      const Vector2 middle = line[i - 1].At + heading * along;
      const Section edges[] = {{middle - half, heading}, {middle + half, heading}};
      AddBand({0, 7, 0.65f, SleeperColor}, edges);
    }
    // Carries the rest over the bend so that the spacing stays even: at scale 1, a piece 6 long
    // gets a sleeper at 2.2, and the next one falls 0.6 into the following piece.
    along -= length;
  }
}

void TrackMesh::AddBufferStop(const Section& end) {
  const Vector3 out = OnGround(end.Heading);
  engine::AddShape(*this, {.Size = Vector3(8, 4, 3) * _scale,
                           .At = OnGround(end.At) + out * 1.5f * _scale,
                           .Turn = engine::ToEuler(engine::LookRotation(out)),
                           .Color = BufferColor,
                           .Top = {1, 0.4f}});
}
