#pragma once
#include <concepts>
#include <functional>

#include "world/painter/InstanceClusterAsset.h"

namespace Tarlen {

/// Draws its clusters in each frame: its own, then those of its assets.
class InstanceRenderer : public engine::Component {
 public:
  using Predicate = std::function<bool(ICluster&)>;

  Modifiers modifiers;
  bool autoApplyModifiers = false;  ///< in each frame
  float binSize = 1000;             ///< about the edge of the squares that modifiers are tested against
  bool enableFallback = true;
  bool forceFallback = false;
  bool renderOnUpdate = true;
  engine::Ref<engine::Camera> renderCamera;  ///< none: the main one

  void Update() override;
  void OnDestroy() override;

  std::size_t GetClusterCount() const { return Clusters().size(); }
  void ForEachCluster(const std::function<void(ICluster&)>& action) const;
  /// Each of the two lists up to its first cluster that the predicate is true for.
  template <std::predicate<ICluster&> IsLast>
  void ForEachCluster(const IsLast& isLast) const {
    WalkListsUntil(isLast);
  }
  /// The first, or none.
  ICluster* FindCluster(const Predicate& fits) const;
  bool ClusterExists(const Predicate& fits) const { return FindCluster(fits) != nullptr; }
  bool HasCluster(const ICluster& cluster) const;
  void AddCluster(Shared<InstanceCluster> cluster) { _serializedInstanceClusters.push_back(std::move(cluster)); }
  void AddCluster(const engine::Ref<InstanceClusterAsset>& asset) { _serializedInstanceClusterAssets.push_back(asset); }
  void RemoveCluster(ICluster& cluster, bool dispose = true);

  /// In place of the camera's; all zeros for none.
  void SetCustomCullingMatrix(const engine::Matrix4& matrix) { _customCullingMatrix = matrix; }
  const engine::Matrix4& GetCustomCullingMatrix() const { return _customCullingMatrix; }
  bool IsFallback() const;
  void Render(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix) const;

 private:
  std::vector<ICluster*> Clusters() const;
  void WalkListsUntil(const Predicate& isLast) const;

  std::vector<Shared<InstanceCluster>> _serializedInstanceClusters;
  std::vector<engine::Ref<InstanceClusterAsset>> _serializedInstanceClusterAssets;
  engine::Matrix4 _customCullingMatrix{0};

  BOOST_DESCRIBE_CLASS(InstanceRenderer, (),
                       (modifiers, autoApplyModifiers, binSize, enableFallback, forceFallback, renderOnUpdate,
                        renderCamera),
                       (), (_serializedInstanceClusters, _serializedInstanceClusterAssets))
};

}  // namespace Tarlen
