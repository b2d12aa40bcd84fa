/*
 * Turns descriptions of simple bodies into triangles at the end of a mesh. Each shape first
 * becomes a list of triangles in its own space; the bodies built here stand on y = 0 and are 1
 * high. AddShape then repeats that list for each spot and each step of `Count`, and AddCopy sizes,
 * turns, places, tints and mirrors it. Every stage has to keep the corners clockwise as seen from
 * outside, because AddTriangle derives the normals from their order.
 */
#include "engine/graphics/ShapeMesh.h"

#include <algorithm>
#include <array>
#include <numbers>
#include <stdexcept>

#include "engine/graphics/GroundPlan.h"

namespace engine {
namespace {

/// Clockwise as seen from outside.
struct Triangle {
  std::array<Vector3, 3> Corners;
  Color32 Color;
};
using Triangles = std::vector<Triangle>;
/// Points on the ground, clockwise as seen from above.
using Ring = std::vector<Vector2>;

// The second coordinate on the ground becomes z, since y points up.
Vector3 Raise(Vector2 point, float height) { return {point.x, height, point.y}; }

/// Above 0 when the way from a over b to c bends clockwise.
float Bend(Vector2 a, Vector2 b, Vector2 c) { return (b.y - a.y) * (c.x - b.x) - (b.x - a.x) * (c.y - b.y); }

// A ring of diameter 1 that starts on the z axis and turns towards x, hence clockwise: 4 sides
// give (0, 0.5), (0.5, 0), (0, -0.5), (-0.5, 0).
Ring Circle(int sides) {
  if (sides < 3) throw std::invalid_argument("A round shape needs three sides or more");
  Ring ring;
  for (int i = 0; i < sides; ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(sides);
    ring.emplace_back(std::sin(angle) / 2, std::cos(angle) / 2);
  }
  return ring;
}

Ring Clockwise(Ring ring) {
  if (ring.size() < 3) throw std::invalid_argument("An outline needs three points or more");
  float area = 0;
  // The bends of a fan around the first point add up to twice the area, with a sign, also when the
  // outline has dents. The square (0, 0), (1, 0), (1, 1), (0, 1) gives -1 - 1 = -2 and is
  // reversed.
  for (std::size_t i = 2; i < ring.size(); ++i) area += Bend(ring[0], ring[i - 1], ring[i]);
  if (area < 0) std::reverse(ring.begin(), ring.end());
  return ring;
}

/// Cuts off one corner after the other that has no other point inside.
std::vector<std::array<Vector2, 3>> Fill(Ring ring) {
  std::vector<std::array<Vector2, 3>> pieces;
  // Expects a clockwise ring. Every cut takes away one point and adds one piece, so 5 points end
  // as 3 pieces.
  for (std::size_t i = 0, misses = 0; ring.size() >= 3; i = (i + 1) % ring.size()) {
    const Vector2 a = ring[(i + ring.size() - 1) % ring.size()], b = ring[i], c = ring[(i + 1) % ring.size()];
    const auto isInside = [&](Vector2 p) {
      // Points at the same place as a corner do not count, but those on an edge do.
      return p != a && p != b && p != c && Bend(a, b, p) >= 0 && Bend(b, c, p) >= 0 && Bend(c, a, p) >= 0;
    };
    const float bend = Bend(a, b, c);
    // Hollow corners have to wait until their neighbours are cut. Straight ones, with a bend of 0,
    // go at once; their piece has no area and is left for AddTriangle to drop.
    if (bend < 0 || (bend > 0 && std::any_of(ring.begin(), ring.end(), isInside))) {
      // More misses in a row than there are points means that each corner was tried in vain.
      // Without this the loop would not end.
      if (++misses > ring.size()) throw std::invalid_argument("An outline crosses itself");
      continue;
    }
    pieces.push_back({a, b, c});
    ring.erase(ring.begin() + static_cast<std::ptrdiff_t>(i));
    misses = 0;
  }
  return pieces;
}

/// The walls between the ring at two heights, each time scaled.
void AddWalls(Triangles& triangles, const Ring& ring, Vector2 below, float from, Vector2 above, float to) {
  for (std::size_t i = 0; i < ring.size(); ++i) {
    const Vector2 a = ring[i], b = ring[(i + 1) % ring.size()];
    // Two triangles for each wall. Where one end is scaled to a point, one of the two collapses
    // and AddTriangle drops it, which makes cones and the tips of balls.
    triangles.push_back({{Raise(a * below, from), Raise(b * below, from), Raise(b * above, to)}});
    triangles.push_back({{Raise(a * below, from), Raise(b * above, to), Raise(a * above, to)}});
  }
}

Triangles Prism(const Ring& ring, Vector2 top) {
  Triangles triangles;
  AddWalls(triangles, ring, {1, 1}, 0, top, 1);
  for (const auto& [a, b, c] : Fill(ring)) {
    triangles.push_back({{Raise(a * top, 1), Raise(b * top, 1), Raise(c * top, 1)}});
    // The underside is seen from below, so its corners run the other way round. It keeps its full
    // size, whatever the top is.
    triangles.push_back({{Raise(a, 0), Raise(c, 0), Raise(b, 0)}});
  }
  return triangles;
}

/// Its top and its two sides.
Triangles Band(const GroundPlan::Points& line, float width, float top) {
  const GroundPlan::Points lefts = GroundPlan::Sideways(line);
  const auto crossSection = [&](std::size_t i) {
    const Vector2 left = lefts[i] * (width / 2);
    // Left foot, left top, right top, right foot: the three strips between them are the left side,
    // the top and the right side. Underside and ends stay open.
    return std::array{Raise(line[i] + left, 0), Raise(line[i] + left * top, 1), Raise(line[i] - left * top, 1),
                      Raise(line[i] - left, 0)};
  };
  Triangles triangles;
  // Starts at the second point, since each step joins two cross-sections. 5 points give 4 steps of
  // 3 strips with 2 triangles, 24 in all.
  for (std::size_t i = 1; i < line.size(); ++i) {
    const auto from = crossSection(i - 1), to = crossSection(i);
    for (std::size_t side = 1; side < from.size(); ++side) {
      triangles.push_back({{from[side - 1], to[side - 1], to[side]}});
      triangles.push_back({{from[side - 1], to[side], from[side]}});
    }
  }
  return triangles;
}

Triangles Ball(int sides) {
  Triangles triangles;
  const Ring ring = Circle(sides);
  // Half as many bands as sides, but at least 2, or there would be no ring between the two tips:
  // 10 sides give 5 bands, 3 give 2.
  const int bands = std::max(sides / 2, 2);
  const auto angle = [&](int i) {
    return std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(bands);
  };
  // The sine of pi is not quite 0 in floating point. The exact 0 lets the triangles at the upper
  // tip collapse, so that they are dropped.
  const auto width = [&](int i) { return Vector2(i == bands ? 0 : std::sin(angle(i))); };
  const auto height = [&](int i) { return (1 - std::cos(angle(i))) / 2; };
  for (int i = 0; i < bands; ++i) AddWalls(triangles, ring, width(i), height(i), width(i + 1), height(i + 1));
  return triangles;
}

Triangles TrianglesOf(const Mesh& mesh) {
  Triangles triangles;
  for (const SubMesh& part : mesh.SubMeshes) {
    const auto corner = [&](std::uint32_t i) {
      return mesh.Vertices[mesh.Indices[part.IndexStart + i] + part.BaseVertex];
    };
    // Written as a sum because the count is unsigned: `IndexCount - 2` would wrap around for an
    // empty part.
    for (std::uint32_t i = 0; i + 2 < part.IndexCount; i += 3) {
      // The whole triangle takes the colour of its first corner. The mesh's own normals are left
      // behind, so a copied mesh gets flat sides too.
      triangles.push_back({{corner(i).Position, corner(i + 1).Position, corner(i + 2).Position}, corner(i).Color});
    }
  }
  return triangles;
}

/// Before it is sized, turned and placed.
Triangles TrianglesOf(const Shape& shape) {
  switch (shape.Kind) {
    case ShapeKind::Box: return Prism({{-0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, -0.5f}}, shape.Top);
    case ShapeKind::Cylinder: return Prism(Circle(shape.Sides), shape.Top);
    case ShapeKind::Ball: return Ball(shape.Sides);
    // Prism relies on a clockwise ring, while the points may be written in either direction.
    case ShapeKind::Outline: return Prism(Clockwise(GroundPlan::Rounded(shape.Points, shape.Round, true)), shape.Top);
    case ShapeKind::Band: return Band(GroundPlan::Rounded(shape.Points, shape.Round, false), shape.Width, shape.Top.x);
    case ShapeKind::Mesh:
    case ShapeKind::Row:
    case ShapeKind::Scatter: return TrianglesOf(*shape.Mesh);
  }
  return {};
}

/// Seen from `At`.
std::vector<GroundPlan::Spot> SpotsOf(const Shape& shape) {
  using namespace GroundPlan;
  // A row follows an open line, a scatter fills a closed outline; the flag to Rounded tells them
  // apart.
  if (shape.Kind == ShapeKind::Row) return SpotsAlong(Rounded(shape.Points, shape.Round, false), shape.Spacing);
  if (shape.Kind == ShapeKind::Scatter) return SpotsInside(Rounded(shape.Points, shape.Round, true), shape.Spacing);
  // One default spot for the other kinds, so that AddShape can treat them all alike.
  return {Spot{}};
}

Color Tint(Color own, Color tint) { return {own.R * tint.R, own.G * tint.G, own.B * tint.B, own.A * tint.A}; }

void AddTriangle(Mesh& mesh, const std::array<Vector3, 3>& corners, Color color) {
  // For corners that are clockwise from outside this product points outward: (0, 1, 0), (0, 1, 1),
  // (1, 1, 1) on a top give (0, 1, 0).
  const Vector3 normal = Normalize(glm::cross(corners[1] - corners[0], corners[2] - corners[0]));
  if (normal == Vector3(0)) return;  // where a top has shrunk to a line or a point
  for (const Vector3& corner : corners) {
    // Taken before the vertex is added, so it is that vertex's own index. No vertex is shared
    // between triangles, which keeps the edges hard.
    mesh.Indices.push_back(static_cast<std::uint32_t>(mesh.Vertices.size()));
    mesh.Vertices.push_back({.Position = corner, .Color = color, .Normal = normal});
  }
}

void AddCopy(Mesh& mesh, const Shape& shape, const Triangles& triangles, Vector3 origin, const GroundPlan::Spot& spot) {
  const Vector3 place = origin + Raise(spot.At, 0);
  const Quaternion turn = FromEuler(shape.Turn + Vector3(0, spot.Turn, 0));
  const Vector3 size = shape.Size * spot.Scale;
  const Color tint = Tint(shape.Color, {spot.Shade, spot.Shade, spot.Shade, 1});
  for (const Triangle& triangle : triangles) {
    std::array<Vector3, 3> corners = triangle.Corners;
    // Sized first, then turned, then placed: the size follows the body's own axes, and the turn
    // goes around the middle of its underside.
    for (Vector3& corner : corners) corner = place + turn * (corner * size);
    const Color color = Tint(triangle.Color, tint);
    AddTriangle(mesh, corners, color);
    if (!shape.Mirror) continue;
    // Mirrored after placing, so the twin lies across the model's x = 0 and not across the shape's
    // own middle. Mirroring reverses the winding, hence the swapped corners below.
    for (Vector3& corner : corners) corner.x = -corner.x;
    AddTriangle(mesh, {corners[0], corners[2], corners[1]}, color);
  }
}

/// Room for so many more, and for others to come.
void MakeRoom(auto& list, std::size_t count) {
  // Reserving just what is needed would move the whole list for each further shape. With 90 of 100
  // places taken and 30 more to come, it grows to 200, not 120.
  if (list.size() + count > list.capacity()) list.reserve(std::max(list.size() + count, 2 * list.capacity()));
}

}  // namespace

void AddShape(Mesh& mesh, const Shape& shape) {
  const Triangles triangles = TrianglesOf(shape);
  const std::vector<GroundPlan::Spot> spots = SpotsOf(shape);
  // An upper bound, as triangles without area are dropped later. A negative `Count` must become 0
  // before the cast, or it would turn huge. A box has 12 triangles; 3 of them, mirrored, make 6
  // copies and 216 vertices.
  const std::size_t copies = spots.size() * static_cast<std::size_t>(std::max(shape.Count, 0)) * (shape.Mirror ? 2 : 1);
  MakeRoom(mesh.Vertices, 3 * triangles.size() * copies);
  MakeRoom(mesh.Indices, 3 * triangles.size() * copies);
  for (int i = 0; i < shape.Count; ++i) {
    const Vector3 origin = shape.At + shape.Step * static_cast<float>(i);
    for (const GroundPlan::Spot& spot : spots) AddCopy(mesh, shape, triangles, origin, spot);
  }
}

void ShapeMesh::OnLoad() {
  for (const Shape& shape : Shapes) AddShape(*this, shape);
  // Once, after the last shape, because AddShape leaves this to its caller.
  Changed();
}

}  // namespace engine
