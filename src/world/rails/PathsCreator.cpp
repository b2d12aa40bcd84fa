#include "world/rails/PathsCreator.h"

#include "engine/graphics/Renderer.h"
#include "engine/graphics/ShapeMesh.h"

namespace {

using engine::Color;
using engine::Vector3;

/// A flat band along the track.
struct Band {
  float Offset;  ///< of its middle, to the right
  float Width;
  float Height;
  engine::Color Color;
};
constexpr Band Ballast{0, 10.4f, 0.35f, {0.76f, 0.73f, 0.66f}};
constexpr Band Sleeper{0, 7.4f, 0.65f, {0.64f, 0.55f, 0.44f}};
constexpr Band LeftRail{-2.2f, 0.8f, 1, {0.40f, 0.46f, 0.53f}};
constexpr Band RightRail{2.2f, 0.8f, 1, LeftRail.Color};
constexpr float SleeperSpacing = 4.5f;
constexpr float SleeperDepth = 1.6f;
constexpr Color BufferColor{0.87f, 0.42f, 0.33f};

void AddBand(engine::Mesh& mesh, const Band& band, std::span<const TrackPose> poses) {
  for (const TrackPose& pose : poses) {
    const auto next = static_cast<std::uint32_t>(mesh.Vertices.size());
    const Vector3 right{pose.Direction.z, 0, -pose.Direction.x};
    for (const float edge : {band.Offset - band.Width / 2, band.Offset + band.Width / 2}) {
      const Vector3 corner = pose.Position + right * edge + Vector3(0, band.Height, 0);
      mesh.Vertices.push_back({.Position = corner, .Color = band.Color, .Normal = {0, 1, 0}});
    }
    if (&pose != poses.data())
      mesh.Indices.insert(mesh.Indices.end(), {next - 2, next, next + 1, next - 2, next + 1, next - 1});
  }
}

void AddSegment(engine::Mesh& mesh, const NavigationPathSegment& segment) {
  std::vector<TrackPose> poses;
  const auto& points = segment.Points;
  for (std::size_t i = 0; i < points.size(); ++i) {
    const Vector3 before = engine::Normalize(points[i].Position - points[i == 0 ? 0 : i - 1].Position);
    const Vector3 after = engine::Normalize(points[std::min(i + 1, points.size() - 1)].Position - points[i].Position);
    poses.push_back({points[i].Position, engine::Normalize(before + after)});
  }
  for (const Band& band : {Ballast, LeftRail, RightRail}) AddBand(mesh, band, poses);

  const float sleepers = std::round(segment.Length / SleeperSpacing);
  for (float i = 0.5f; i < sleepers; ++i) {
    const auto [middle, direction] = segment.PointOnPath(i * segment.Length / sleepers, false);
    const Vector3 half = direction * SleeperDepth / 2.0f;
    AddBand(mesh, Sleeper, std::array{TrackPose{middle - half, direction}, TrackPose{middle + half, direction}});
  }
}

void AddBufferStop(engine::Mesh& mesh, const NavigationLocationPoint& point) {
  const Vector3 out = point.ConnectedSegments.at(0)->CalculateEndDirection();
  const Vector3 turn = engine::ToEuler(engine::LookRotation(out));
  engine::AddShape(
      mesh,
      {.Size = {8, 4, 4}, .At = point.Position + out * 2.0f, .Turn = turn, .Color = BufferColor, .Top = {1, 0.4f}});
}

}  // namespace

std::shared_ptr<NavigationPaths> PathsCreator::Lay() {
  const std::shared_ptr<NavigationPaths> graph = CreateRailGraph(Paths);
  DrawTrack(*graph);
  for (NavigationPathSegment& segment : graph->PathSegments) {
    for (NavigationPathPoint& point : segment.Points) point.Position = GetTransform().PointToWorld(point.Position);
  }
  for (NavigationLocationPoint& point : graph->LocationPoints) {
    point.Position = GetTransform().PointToWorld(point.Position);
    if (const auto object = Object().Find(point.Name)) object->GetTransform().SetPosition(point.Position);
  }
  return graph;
}

void PathsCreator::DrawTrack(const NavigationPaths& graph) {
  const engine::Ref<engine::MeshFilter> filter = GetComponent<engine::MeshFilter>();
  if (!filter) return;
  _track.Vertices.clear();
  _track.Indices.clear();
  _track.SubMeshes.clear();
  for (const NavigationPathSegment& segment : graph.PathSegments) AddSegment(_track, segment);
  for (const PathData& path : Paths) {
    const PointData& end = path.Points.back();
    if (!end.IsStop) continue;
    for (const NavigationLocationPoint& point : graph.LocationPoints) {
      if (point.Position == Vector3(end.At.x, 0, end.At.y)) AddBufferStop(_track, point);
    }
  }
  _track.Changed();
  filter->Mesh = &_track;
}
