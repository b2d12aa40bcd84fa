/*
 * Takes a mesh apart into corners, lets the subclass change them and puts the result back as its
 * triangles.
 */
#include "utils/interface/VertexModifier.h"

void VertexModifier::ModifyMesh(engine::MeshBuilder& mesh) {
  std::vector<engine::Vertex> vertices = mesh.Triangles();
  if (vertices.empty()) return;
  ModifyVertices(vertices);
  mesh.SetTriangles(std::move(vertices));
}

void VertexModifier::ModifyVertices(std::vector<engine::Vertex>& vertices) const {
  if (IsActiveAndEnabled()) Modify(vertices);
}
