/*
 * Checks a mesh's lists, then measures them; the version rises only when no check has thrown.
 */
#include "engine/graphics/Mesh.h"

#include <stdexcept>

namespace engine {

void Mesh::Changed() {
  if (SubMeshes.empty()) SubMeshes.push_back({0, static_cast<std::uint32_t>(Indices.size()), 0});
  for (const SubMesh& part : SubMeshes) {
    // Added as std::size_t, so that where it is wider than 32 bits a huge start cannot wrap round
    // and pass.
    if (part.IndexStart + std::size_t{part.IndexCount} > Indices.size()) {
      throw std::out_of_range("Mesh " + Name + ": a sub-mesh reaches past the indices");
    }
    for (std::uint32_t i = 0; i < part.IndexCount; ++i) {
      if (Indices[part.IndexStart + i] + std::size_t{part.BaseVertex} >= Vertices.size()) {
        throw std::out_of_range("Mesh " + Name + ": an index points past the vertices");
      }
    }
  }
  // Starting at the first vertex keeps the origin out of the bounds of a mesh that lies away from
  // it.
  if (!Vertices.empty()) _bounds = {Vertices.front().Position, Vector3(0)};
  for (const Vertex& vertex : Vertices) _bounds.Encapsulate(vertex.Position);
  ++_version;
}

}  // namespace engine
