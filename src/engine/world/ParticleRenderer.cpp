/*
 * Builds one mesh from the particles of the system on the same object, anew at each GetMesh.
 * MayMeet checks the frustum against rough bounds and touches no mesh. GetMesh gives none without
 * a system or particles, or when a ParticleGraphic is present.
 */
#include "engine/world/ParticleRenderer.h"

#include "engine/world/Camera.h"
#include "engine/world/ParticleGraphic.h"

namespace engine {

bool ParticleRenderer::MayMeet(const Frustum& frustum) const {
  const Ref<ParticleSystem> system = GetComponent<ParticleSystem>();
  return system && Meets(frustum, system->RoughBounds());
}

Ref<Mesh> ParticleRenderer::GetMesh() const {
  const Ref<ParticleSystem> system = GetComponent<ParticleSystem>();
  if (!system || system->Particles().empty() || GetComponent<ParticleGraphic>()) return {};
  const Ref<Camera> camera = Camera::Current() ? Camera::Current() : Camera::Main();
  _mesh.Vertices.clear();
  _mesh.Indices.clear();
  _mesh.SubMeshes.clear();
  // Without any camera the identity rotation stands in, so the squares still get a facing.
  system->Show(camera ? camera->GetTransform().Rotation() : Quaternion(1, 0, 0, 0),
               [this](const std::array<Vector3, 4>& corners, Color color) {
                 const auto first = static_cast<std::uint32_t>(_mesh.Vertices.size());
                 constexpr std::array<Vector2, 4> Coordinates{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
                 for (std::size_t i = 0; i < 4; ++i) _mesh.Vertices.push_back({corners[i], color, Coordinates[i]});
                 // Two triangles share the diagonal from corner 0 to 2; the second square has
                 // first = 4 and adds 4, 5, 6, 4, 6, 7.
                 for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) _mesh.Indices.push_back(first + corner);
               });
  _mesh.Changed();
  return &_mesh;
}

}  // namespace engine
