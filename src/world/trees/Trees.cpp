/*
 * Draws trees by instancing, one draw call for each batch of equal meshes. Names must be resolved
 * to meshes through InitInstancedMeshes before anything is drawn, since DrawInstanced passes on
 * whatever mesh the batch holds. Splitting and bounds belong to the building stage; the bounds
 * later decide which clusters a camera gets.
 */
#include "world/trees/Trees.h"

#include <algorithm>

#include "engine/graphics/InstancedDraw.h"
#include "engine/world/Camera.h"
#include "framework/logging/Log.h"

engine::Bounds TreeBatch::CalculateBounds() const {
  if (Transformations.empty()) return {};
  // Column 3 of a matrix is its translation, so the box starts at the first tree's foot, not at
  // the world's origin.
  engine::Bounds bounds{engine::Vector3(Transformations.front()[3])};
  for (const engine::Matrix4& tree : Transformations) bounds.Encapsulate(engine::Vector3(tree[3]));
  return bounds;
}

void TreeBatch::InitInstancedMesh(const TreeMeshDictionary& meshes) {
  const auto found = meshes.find(InstancedMeshName);
  InstancedMesh = found == meshes.end() ? nullptr : found->second;
  if (InstancedMesh) return;
  Log::Error("Tree mesh '" + InstancedMeshName + "' not found in camera script! Using fallback..");
  // With no meshes at all the batch keeps a null mesh.
  if (!meshes.empty()) InstancedMesh = meshes.begin()->second;
}

void TreeBatch::DrawInstanced(const engine::Ref<engine::Material>& material, bool castShadows) const {
  engine::InstancedDraw draw;
  draw.Mesh = InstancedMesh;
  draw.Material = material;
  draw.Places = Transformations;
  draw.CastShadows = castShadows;
  draw.ReceiveShadows = false;
  engine::DrawInstanced(std::move(draw));
}

TreeBatch* TreeCluster::FindBatchByInstancedObjectName(std::string_view kind) {
  const auto found = std::ranges::find(Batches, kind, &TreeBatch::InstancedMeshName);
  return found == Batches.end() ? nullptr : &*found;
}

void TreeCluster::SplitLongBatches() {
  // The size is read anew in each round, so an appended rest is split again: 2500 trees become
  // 1023 and 1477, then 1023, 1023 and 454.
  for (std::size_t i = 0; i < Batches.size(); ++i) {
    if (!Batches[i].IsTooBig()) continue;
    TreeBatch rest = Batches[i];
    rest.Transformations.erase(rest.Transformations.begin(),
                               rest.Transformations.begin() + TreeBatch::MaxTransformationsCount);
    Batches[i].Transformations.resize(TreeBatch::MaxTransformationsCount);
    Batches.push_back(std::move(rest));
  }
}

void TreeCluster::RebuildBoundsFromPoints(float maxTreeHeight) {
  if (IsEmpty()) return;
  Bounds = Batches.front().CalculateBounds();
  for (const TreeBatch& batch : Batches) Bounds.Encapsulate(batch.CalculateBounds());
  // The boxes so far span the feet alone. Feet between heights 0 and 2 with a tree height of 10
  // give a top at 12, so crowns count when the view is tested.
  Bounds.Encapsulate(Bounds.Max() + engine::Vector3(0, maxTreeHeight, 0));
}

void TreeCluster::InitInstancedMeshes(const TreeMeshDictionary& meshes) {
  for (TreeBatch& batch : Batches) batch.InitInstancedMesh(meshes);
}

void TreeCluster::DrawInstanced(const engine::Ref<engine::Material>& material, bool castShadows) const {
  for (const TreeBatch& batch : Batches) batch.DrawInstanced(material, castShadows);
}

void Trees::InitInstancedMeshes(const TreeMeshDictionary& meshes) {
  for (TreeCluster& cluster : Clusters) cluster.InitInstancedMeshes(meshes);
}

void Trees::DrawInstanced(const engine::Ref<engine::Camera>& camera, const engine::Ref<engine::Material>& material,
                          bool castShadows) const {
  // A single cluster is drawn untested, which saves working out the planes.
  const auto view = camera && Clusters.size() > 1 ? std::optional(camera->FrustumPlanes()) : std::nullopt;
  for (const TreeCluster& cluster : Clusters) {
    if (!view || cluster.IsVisible(*view)) cluster.DrawInstanced(material, castShadows);
  }
}
