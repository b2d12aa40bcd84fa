#pragma once
#include "engine/graphics/Renderer.h"

namespace engine {

/// Draws a mesh that bends with its joints. They stand inside it when it wakes, and each vertex follows the two that
/// are nearest then. Without joints it is stiff.
class SkinnedMeshRenderer : public Renderer {
 public:
  Ref<engine::Mesh> Mesh;
  std::vector<Ref<SceneObject>> Joints;

  Ref<engine::Mesh> GetMesh() const override;
  void Awake() override;
  void LateUpdate() override;

 private:
  struct Joint {
    Ref<SceneObject> Object;
    Matrix4 ToJoint;   ///< from the renderer's space, as it was at first
    Matrix4 Movement;  ///< since then
  };
  struct Hold {
    std::size_t First = 0;
    std::size_t Second = 0;
    float SecondPart = 0;
  };
  Hold HoldOf(Vector3 place) const;

  std::vector<Joint> _joints;
  std::vector<Hold> _holds;  ///< one for each vertex
  engine::Mesh _bent;

  BOOST_DESCRIBE_CLASS(SkinnedMeshRenderer, (Renderer), (Mesh, Joints), (), ())
};

}  // namespace engine
