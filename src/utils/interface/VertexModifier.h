#pragma once
#include <vector>

#include "engine/ui/Graphic.h"

/// A mesh effect that works on the triangles' corners: three a triangle, so six a quad.
class VertexModifier : public engine::MeshEffect {
 public:
  void ModifyMesh(engine::MeshBuilder& mesh) final;
  /// Nothing while the component is switched off.
  void ModifyVertices(std::vector<engine::Vertex>& vertices) const;

 protected:
  virtual void Modify(std::vector<engine::Vertex>& vertices) const = 0;
  BOOST_DESCRIBE_CLASS(VertexModifier, (), (), (), ())
};
