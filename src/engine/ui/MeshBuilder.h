#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/core/Ref.h"
#include "engine/graphics/Vertex.h"

namespace engine {

class Texture;

/// Takes the triangles of one graphic, in the space of its rectangle: the pivot is at 0 0.
class MeshBuilder {
 public:
  /// Triangles that show one texture, up to the next part.
  struct Part {
    Ref<engine::Texture> Texture;
    std::uint32_t FirstIndex = 0;
  };

  std::vector<Vertex> Vertices;
  std::vector<std::uint32_t> Indices;
  /// Without any, everything shows the graphic's main texture.
  std::vector<Part> Parts;

  void Clear();
  /// What is added from now on shows this texture.
  void UseTexture(const Ref<Texture>& texture);
  void AddVertex(const Vertex& vertex) { Vertices.push_back(vertex); }
  void AddTriangle(std::uint32_t first, std::uint32_t second, std::uint32_t third);
  /// Corners in the order bottom left, top left, top right, bottom right.
  void AddQuad(const std::array<Vertex, 4>& corners);
  void AddQuad(const Rect& area, const Rect& coordinates, Color32 color);

  /// For effects: three vertices a triangle, so six a quad. Setting them takes the place of the whole mesh.
  std::vector<Vertex> Triangles() const;
  void SetTriangles(std::vector<Vertex> triangles);
};

}  // namespace engine
