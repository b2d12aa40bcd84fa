#pragma once
#include <map>

#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"

namespace engine {
class Camera;
class SceneObject;
}  // namespace engine

using TreeMeshDictionary = std::map<std::string, engine::Ref<engine::Mesh>>;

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

/// Makes trees of an object's children, which are named after their kind: "Pine_12".
namespace TreesBuilder {

inline constexpr int DivisionX = 1;
inline constexpr int DivisionZ = 1;
inline constexpr float MaxTreeHeight = 10;

std::optional<Trees> Build(const engine::Ref<engine::SceneObject>& source);
std::string ExtractTreeName(const std::string& pointName);
void InsertTreeToCluster(TreeCluster& cluster, const engine::SceneObject& tree, const std::string& kind);

}  // namespace TreesBuilder

/// In content it names the template with its points: {"Type": "TreesContainer", "Source": "trees/StationPoints"}.
class TreesContainer : public engine::Asset {
 public:
  std::optional<Trees> Data;
  engine::Ref<engine::SceneObject> Source;

  TreesContainer& Init(std::optional<Trees> data) {
    Data = std::move(data);
    return *this;
  }
  void OnLoad() override { Init(TreesBuilder::Build(Source)); }

  BOOST_DESCRIBE_CLASS(TreesContainer, (), (Source), (), ())
};
