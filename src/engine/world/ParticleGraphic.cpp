/*
 * Turns the particles of the system on the same object into quads of a canvas mesh, marked dirty
 * in each LateUpdate so that it follows their movement.
 */
#include "engine/world/ParticleGraphic.h"

#include "engine/ui/Canvas.h"
#include "engine/world/ParticleRenderer.h"

namespace engine {

void ParticleGraphic::LateUpdate() { MarkDirty(); }

void ParticleGraphic::Populate(MeshBuilder& mesh) {
  const Ref<ParticleSystem> system = GetComponent<ParticleSystem>();
  const Ref<Canvas> canvas = Object().GetComponentInParent<Canvas>();
  // Without a system here or a canvas on this object or above, nothing is added to the mesh.
  if (!system || !canvas) return;
  system->Show(canvas->GetTransform().Rotation(), [&](const std::array<Vector3, 4>& corners, engine::Color color) {
    mesh.AddQuad({{{corners[0], color, {0, 0}},
                   {corners[1], color, {0, 1}},
                   {corners[2], color, {1, 1}},
                   {corners[3], color, {1, 0}}}});
  });
}

Ref<Texture> ParticleGraphic::MainTexture() const {
  const Ref<ParticleRenderer> renderer = GetComponent<ParticleRenderer>();
  // The picture comes from the renderer's shared material; without a renderer or a material there
  // is none.
  const Ref<engine::Material> material = renderer ? renderer->SharedMaterial() : nullptr;
  return material ? material->GetTexture("_MainTex") : nullptr;
}

}  // namespace engine
