/*
 * Gathers vertices, indices and texture parts for one graphic, and turns them into a plain
 * triangle list and back for effects. A part records just where its indices begin, so UseTexture
 * has to come before the triangles it covers.
 */
#include "engine/ui/MeshBuilder.h"

#include <numeric>

namespace engine {

void MeshBuilder::Clear() {
  Vertices.clear();
  Indices.clear();
  Parts.clear();
}

void MeshBuilder::UseTexture(const Ref<Texture>& texture) {
  Parts.push_back({texture, static_cast<std::uint32_t>(Indices.size())});
}

void MeshBuilder::AddTriangle(std::uint32_t first, std::uint32_t second, std::uint32_t third) {
  Indices.insert(Indices.end(), {first, second, third});
}

void MeshBuilder::AddQuad(const std::array<Vertex, 4>& corners) {
  const auto first = static_cast<std::uint32_t>(Vertices.size());
  Vertices.insert(Vertices.end(), corners.begin(), corners.end());
  // The quad is cut along the diagonal from corner 0 to corner 2. With 4 vertices present it adds
  // the indices 4 5 6 and 6 7 4.
  AddTriangle(first, first + 1, first + 2);
  AddTriangle(first + 2, first + 3, first);
}

void MeshBuilder::AddQuad(const Rect& area, const Rect& coordinates, Color32 color) {
  AddQuad({{{{area.X, area.Y, 0}, color, {coordinates.X, coordinates.Y}},
            {{area.X, area.YMax(), 0}, color, {coordinates.X, coordinates.YMax()}},
            {{area.XMax(), area.YMax(), 0}, color, {coordinates.XMax(), coordinates.YMax()}},
            {{area.XMax(), area.Y, 0}, color, {coordinates.XMax(), coordinates.Y}}}});
}

std::vector<Vertex> MeshBuilder::Triangles() const {
  std::vector<Vertex> triangles;
  triangles.reserve(Indices.size());
  for (const std::uint32_t index : Indices) triangles.push_back(Vertices[index]);
  return triangles;
}

void MeshBuilder::SetTriangles(std::vector<Vertex> triangles) {
  Vertices = std::move(triangles);
  // Triangles lists vertices in index order, so numbering them 0, 1, 2 and on keeps the parts'
  // FirstIndex valid while the count stays the same.
  Indices.resize(Vertices.size());
  std::iota(Indices.begin(), Indices.end(), 0u);
}

}  // namespace engine
