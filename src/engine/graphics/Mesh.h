#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Bounds.h"
#include "engine/graphics/Color32.h"
#include "engine/resources/Asset.h"

namespace engine {

/// Triangles of one material.
struct SubMesh {
  std::uint32_t IndexStart = 0;
  std::uint32_t IndexCount = 0;
  std::uint32_t BaseVertex = 0;
};

/// Of world meshes and of the interface alike.
struct MeshVertex {
  Vector3 Position{0, 0, 0};
  Color32 Color;
  Vector2 Coordinates{0, 0};  ///< in the material's texture, from the bottom left
  Vector3 Normal{0, 0, -1};
  /// Free for special shaders.
  Vector4 Extra{0, 0, 0, 0};
};

/// A shape of triangles; front sides are clockwise. Change its lists, then call Changed.
class Mesh : public Asset {
 public:
  std::vector<MeshVertex> Vertices;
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
