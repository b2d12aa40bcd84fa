/*
 * Bends a copy of a mesh after its joints. Awake notes where the joints stand and ties each vertex
 * to its nearest two; LateUpdate blends the movements of those two since then and rewrites the
 * copy, which GetMesh hands out in place of the source mesh.
 */
#include "engine/graphics/SkinnedMeshRenderer.h"

#include "engine/scene/SceneObject.h"

namespace engine {

Ref<Mesh> SkinnedMeshRenderer::GetMesh() const {
  // Whoever draws it only reads.
  return _joints.empty() ? Mesh : Ref<engine::Mesh>(const_cast<engine::Mesh*>(&_bent));
}

void SkinnedMeshRenderer::Awake() {
  if (!Mesh) return;
  for (const Ref<SceneObject>& joint : Joints) {
    // Empty entries are left out, so indices into `_joints` can differ from those into `Joints`.
    if (!joint) continue;
    const Matrix4 toJoint = glm::inverse(joint->GetTransform().LocalToWorld()) * GetTransform().LocalToWorld();
    _joints.push_back({joint, toJoint, Matrix4(1)});
  }
  if (_joints.empty()) return;
  for (const Vertex& vertex : Mesh->Vertices) _holds.push_back(HoldOf(vertex.Position));
  _bent.Name = Mesh->Name;
  _bent.Vertices = Mesh->Vertices;
  _bent.Indices = Mesh->Indices;
  _bent.SubMeshes = Mesh->SubMeshes;
  _bent.Changed();
}

SkinnedMeshRenderer::Hold SkinnedMeshRenderer::HoldOf(Vector3 place) const {
  const auto distance = [&](std::size_t joint) {
    return glm::length(Vector3(_joints[joint].ToJoint * Vector4(place, 1)));
  };
  Hold hold;
  for (std::size_t i = 1; i < _joints.size(); ++i) {
    // `Second` equal to `First` means that no second joint is found yet.
    if (distance(i) < distance(hold.First)) {
      hold.Second = std::exchange(hold.First, i);
    } else if (hold.Second == hold.First || distance(i) < distance(hold.Second)) {
      hold.Second = i;
    }
  }
  const float both = distance(hold.First) + distance(hold.Second);
  // The nearer joint gets the larger part: at distances 1 and 3 the second has 1 / 4 and the first
  // 3 / 4. A lone joint keeps it all.
  if (hold.Second != hold.First && both > 0) hold.SecondPart = distance(hold.First) / both;
  return hold;
}

void SkinnedMeshRenderer::LateUpdate() {
  bool hasMoved = false;
  for (Joint& joint : _joints) {
    // A joint that is gone leaves its last movement in place.
    if (!joint.Object) continue;
    // Read from the right: into the joint's space as it was at first, out to where the joint is
    // now, back into the renderer's space. If renderer and joints move together, nothing bends.
    const Matrix4 movement =
        glm::inverse(GetTransform().LocalToWorld()) * joint.Object->GetTransform().LocalToWorld() * joint.ToJoint;
    hasMoved |= std::exchange(joint.Movement, movement) != movement;
  }
  if (!hasMoved || !Mesh) return;
  for (std::size_t i = 0; i < _holds.size(); ++i) {
    const Hold& hold = _holds[i];
    const Matrix4 movement =
        _joints[hold.First].Movement * (1 - hold.SecondPart) + _joints[hold.Second].Movement * hold.SecondPart;
    // Starts from the source mesh, not from the last result, so that errors do not pile up.
    _bent.Vertices[i].Position = Vector3(movement * Vector4(Mesh->Vertices[i].Position, 1));
    _bent.Vertices[i].Normal = glm::mat3(movement) * Mesh->Vertices[i].Normal;
  }
  _bent.Changed();
}

}  // namespace engine
