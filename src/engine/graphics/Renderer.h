#pragma once
#include <memory>
#include <vector>

#include "engine/core/Bounds.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/scene/Component.h"

namespace engine {

/// Draws something at its object's place for every camera that sees it. Particles and the like derive from it.
class Renderer : public Component {
 public:
  Renderer();
  ~Renderer() override;

  bool CastShadows = true;
  bool ReceiveShadows = true;
  /// Values for this renderer only.
  PropertyBlock Properties;

  /// One for each sub-mesh; may hold empty ones.
  const std::vector<Ref<Material>>& SharedMaterials() const { return Materials; }
  void SetSharedMaterials(std::vector<Ref<Material>> materials) { Materials = std::move(materials); }
  /// The first one, or none.
  Ref<Material> SharedMaterial() const { return Materials.empty() ? Ref<Material>() : Materials.front(); }
  void SetSharedMaterial(const Ref<Material>& material);
  /// The renderer's own copy, made at the first call. Throws when it has no material there.
  Material& OwnMaterial(std::size_t index = 0);

  /// Asked before GetMesh, by those whose mesh takes time to make.
  virtual bool MayMeet(const Frustum&) const { return true; }
  /// What it draws now, in its own space; none draws nothing.
  virtual Ref<engine::Mesh> GetMesh() const = 0;
  Bounds WorldBounds() const;

 protected:
  std::vector<Ref<Material>> Materials;

 private:
  std::vector<std::unique_ptr<Material>> _own;
  BOOST_DESCRIBE_CLASS(Renderer, (), (CastShadows, ReceiveShadows), (Materials), ())
};

/// Holds the mesh for the MeshRenderer beside it.
class MeshFilter : public Component {
 public:
  Ref<engine::Mesh> Mesh;
  BOOST_DESCRIBE_CLASS(MeshFilter, (), (Mesh), (), ())
};

class MeshRenderer : public Renderer {
 public:
  Ref<engine::Mesh> GetMesh() const override;
  BOOST_DESCRIBE_CLASS(MeshRenderer, (Renderer), (), (), ())
};

}  // namespace engine
