#pragma once
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "reflect/OrderedMap.h"

namespace engine {
class Camera;
}

using TreeMeshDictionary = reflect::OrderedMap<std::string, engine::Ref<engine::Mesh>>;

/// Trees of one kind, drawn in one call.
struct TreeBatch {
  static constexpr std::size_t MaxTransformationsCount = 1023;

  std::string InstancedMeshName;  ///< the kind
  std::vector<engine::Matrix4> Transformations{};
  engine::Ref<engine::Mesh> InstancedMesh{};

  bool IsTooBig() const { return Transformations.size() > MaxTransformationsCount; }
  /// Around their feet.
  engine::Bounds CalculateBounds() const;
  /// An unknown kind gets the first mesh.
  void InitInstancedMesh(const TreeMeshDictionary& meshes);
  void DrawInstanced(const engine::Ref<engine::Material>& material, bool castShadows) const;
};

/// The trees of one area.
struct TreeCluster {
  engine::Bounds Bounds;
  std::vector<TreeBatch> Batches;

  bool IsEmpty() const { return Batches.empty(); }
  bool IsVisible(const engine::Frustum& view) const { return engine::Meets(view, Bounds); }
  /// The first of that kind, or none.
  TreeBatch* FindBatchByInstancedObjectName(std::string_view kind);
  TreeBatch& AddBatch(std::string kind) { return Batches.emplace_back(TreeBatch{std::move(kind)}); }
  void SplitLongBatches();
  void RebuildBoundsFromPoints(float maxTreeHeight);
  void InitInstancedMeshes(const TreeMeshDictionary& meshes);
  void DrawInstanced(const engine::Ref<engine::Material>& material, bool castShadows) const;
};

struct Trees {
  std::vector<TreeCluster> Clusters;

  void InitInstancedMeshes(const TreeMeshDictionary& meshes);
  /// Of several clusters only those that the camera sees; without one, all.
  void DrawInstanced(const engine::Ref<engine::Camera>& camera, const engine::Ref<engine::Material>& material,
                     bool castShadows) const;
};
