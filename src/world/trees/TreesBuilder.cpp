/*
 * Turns the child points of a scene object into clusters of tree batches. Build measures the area
 * of the points, sorts each into a grid cell and a batch of its kind, then drops empty cells,
 * splits long batches and computes bounds.
 */
#include "world/trees/TreesBuilder.h"

#include <algorithm>

std::string TreesBuilder::ExtractTreeName(const std::string& pointName) {
  // Cuts at the last underscore: "Big_Pine_3" gives "Big_Pine". A name without one stays whole, as
  // substr then gets npos.
  return pointName.substr(0, pointName.rfind('_'));
}

void TreesBuilder::InsertTreeToCluster(TreeCluster& cluster, const engine::SceneObject& tree, const std::string& kind) {
  TreeBatch* batch = cluster.FindBatchByInstancedObjectName(kind);
  (batch != nullptr ? *batch : cluster.AddBatch(kind)).Transformations.push_back(tree.GetTransform().LocalToWorld());
}

std::optional<Trees> TreesBuilder::Build(const engine::Ref<engine::SceneObject>& source) {
  // No source gives no value, while a source without children gives an empty Trees.
  if (!source) return {};
  const std::vector<engine::SceneObject*>& points = source->Children();
  if (points.empty()) return Trees();
  engine::Bounds area{points.front()->GetTransform().Position()};
  for (const engine::SceneObject* point : points) area.Encapsulate(point->GetTransform().Position());

  const auto cellOf = [](float offset, float size, int cells) {
    // With 4 cells over 40 units, offset 30 falls in cell 3; offset 40 would give 4 and is clamped
    // to 3. A flat axis goes to cell 0, which avoids dividing by zero.
    return size > 0 ? std::clamp(static_cast<int>(offset / size * static_cast<float>(cells)), 0, cells - 1) : 0;
  };
  Trees trees{std::vector<TreeCluster>(DivisionX * DivisionZ)};
  for (const engine::SceneObject* point : points) {
    const engine::Vector3 offset = point->GetTransform().Position() - area.Min();
    const int cell =
        cellOf(offset.x, area.Size().x, DivisionX) * DivisionZ + cellOf(offset.z, area.Size().z, DivisionZ);
    InsertTreeToCluster(trees.Clusters[cell], *point, ExtractTreeName(point->Name));
  }
  std::erase_if(trees.Clusters, [](const TreeCluster& cluster) { return cluster.IsEmpty(); });
  for (TreeCluster& cluster : trees.Clusters) {
    cluster.SplitLongBatches();
    cluster.RebuildBoundsFromPoints(MaxTreeHeight);
  }
  return trees;
}
