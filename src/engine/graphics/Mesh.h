#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Bounds.h"
#include "engine/graphics/Vertex.h"
#include "engine/resources/Asset.h"

namespace engine {

/// Triangles of one material.
struct SubMesh {
  std::uint32_t IndexStart = 0;
  std::uint32_t IndexCount = 0;
  std::uint32_t BaseVertex = 0;
};

/// A shape of triangles; front sides are clockwise. Change its lists, then call Changed.
class Mesh : public Asset {
 public:
  std::vector<Vertex> Vertices;
  std::vector<std::uint32_t> Indices;
  /// At least one; made by Changed when nobody set any.
  std::vector<SubMesh> SubMeshes;

  /// Measures it and has it drawn anew. Throws when an index or a sub-mesh points outside the lists.
  void Changed();
  const Bounds& GetBounds() const { return _bounds; }
  std::uint32_t Version() const { return _version; }

 private:
  Bounds _bounds;
  std::uint32_t _version = 0;
};

}  // namespace engine
