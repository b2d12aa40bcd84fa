/*
 * Keeps a renderer entered with the frame painter from its construction to its destruction, and
 * works out its materials and the space it fills in the world.
 */
#include "engine/graphics/Renderer.h"

#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Renderer::Renderer() { Engine::Get().Service<FramePainter>().Add(*this); }
Renderer::~Renderer() { Engine::Get().Service<FramePainter>().Remove(*this); }

void Renderer::SetSharedMaterial(const Ref<Material>& material) {
  if (Materials.empty()) Materials.emplace_back();
  Materials.front() = material;
}

Material& Renderer::OwnMaterial(std::size_t index) {
  if (index >= Materials.size()) throw NullReference("engine::Material");
  Material& material = *Materials[index];
  // Compared by address: a slot that already holds one of the own copies is not copied again.
  const bool isOwn = std::any_of(_own.begin(), _own.end(), [&](const auto& own) { return own.get() == &material; });
  if (isOwn) return material;
  // The copy takes the shared material's slot in this renderer, and `_own` keeps it alive.
  Materials[index] = _own.emplace_back(material.Copy()).get();
  return *Materials[index];
}

Bounds Renderer::WorldBounds() const {
  const Ref<engine::Mesh> mesh = GetMesh();
  // Without a mesh the bounds shrink to a point at the object's place.
  if (!mesh) return {GetTransform().Position(), Vector3(0)};
  return mesh->GetBounds().Transformed(GetTransform().LocalToWorld());
}

Ref<Mesh> MeshRenderer::GetMesh() const {
  const Ref<MeshFilter> filter = GetComponent<MeshFilter>();
  return filter ? filter->Mesh : Ref<engine::Mesh>();
}

}  // namespace engine
