#include "world/painter/InstanceRenderer.h"

#include <algorithm>

#include "engine/graphics/Graphics.h"
#include "engine/world/Camera.h"

namespace Tarlen {

std::vector<InstanceRenderer::Cluster> InstanceRenderer::Clusters() const {
  std::vector<Cluster> clusters = _serializedInstanceClusters;
  for (const auto& asset : _serializedInstanceClusterAssets) clusters.push_back(asset ? asset->cluster : nullptr);
  std::erase(clusters, Cluster());
  return clusters;
}

void InstanceRenderer::ForEachCluster(const std::function<void(InstanceCluster&)>& action) const {
  for (const Cluster& cluster : Clusters()) action(*cluster);
}

InstanceRenderer::Cluster InstanceRenderer::FindCluster(const Predicate& fits) const {
  for (const Cluster& cluster : Clusters()) {
    if (fits(*cluster)) return cluster;
  }
  return {};
}

bool InstanceRenderer::HasCluster(const Cluster& cluster) const { return std::ranges::count(Clusters(), cluster) > 0; }

void InstanceRenderer::RemoveCluster(Cluster cluster, bool dispose) {
  std::erase(_serializedInstanceClusters, cluster);
  std::erase_if(_serializedInstanceClusterAssets,
                [&](const auto& asset) { return asset && asset->cluster == cluster; });
  if (dispose) cluster->Dispose();
}

bool InstanceRenderer::IsFallback() const { return forceFallback || engine::Graphics::Get().Facts().VertexBuffers < 2; }

void InstanceRenderer::Update() {
  if (!renderOnUpdate) return;
  if (autoApplyModifiers)
    ForEachCluster([this](InstanceCluster& cluster) { cluster.ApplyModifiers(modifiers, binSize); });
  const engine::Ref<engine::Camera> camera = renderCamera ? renderCamera : engine::Camera::Main();
  if (_customCullingMatrix != engine::Matrix4(0)) return Render(camera, _customCullingMatrix);
  if (camera) Render(camera, camera->ProjectionMatrix() * camera->ViewMatrix());
}

void InstanceRenderer::Render(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix) const {
  if (!IsFallback())
    return ForEachCluster([&](InstanceCluster& cluster) { cluster.RenderIndirect(camera, cullingMatrix); });
  if (enableFallback || forceFallback) ForEachCluster(&InstanceCluster::RenderFallback);
}

// Assets outlive the scene, and their buffers must not outlive the device.
void InstanceRenderer::OnDestroy() { ForEachCluster(&InstanceCluster::Dispose); }

}  // namespace Tarlen
