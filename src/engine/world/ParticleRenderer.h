#pragma once
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Renderer.h"
#include "engine/world/ParticleSystem.h"

namespace engine {

/// Shows the ParticleSystem beside it in the world: squares that face the camera.
class ParticleRenderer : public Renderer {
 public:
  bool MayMeet(const Frustum& frustum) const override;
  Ref<Mesh> GetMesh() const override;

 private:
  mutable Mesh _mesh;
  BOOST_DESCRIBE_CLASS(ParticleRenderer, (Renderer), (), (), ())
};

}  // namespace engine
