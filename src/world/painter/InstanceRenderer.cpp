#include "world/painter/InstanceRenderer.h"

#include <algorithm>

#include "engine/graphics/Graphics.h"
#include "engine/world/Camera.h"

namespace Tarlen {

std::vector<ICluster*> InstanceRenderer::Clusters() const {
  std::vector<ICluster*> clusters;
  for (const auto& cluster : _serializedInstanceClusters) clusters.push_back(cluster.get());
  for (const auto& asset : _serializedInstanceClusterAssets) clusters.push_back(asset.get());
  std::erase(clusters, nullptr);
  return clusters;
}

void InstanceRenderer::ForEachCluster(const std::function<void(ICluster&)>& action) const {
  for (ICluster* cluster : Clusters()) action(*cluster);
}

void InstanceRenderer::WalkListsUntil(const Predicate& isLast) const {
  const auto walk = [&](const auto& clusters) {
    static_cast<void>(std::ranges::any_of(clusters, [&](const auto& each) { return each && isLast(*each); }));
  };
  walk(_serializedInstanceClusters);
  walk(_serializedInstanceClusterAssets);
}

ICluster* InstanceRenderer::FindCluster(const Predicate& fits) const {
  for (ICluster* cluster : Clusters()) {
    if (fits(*cluster)) return cluster;
  }
  return nullptr;
}

bool InstanceRenderer::HasCluster(const ICluster& cluster) const {
  return ClusterExists([&](const ICluster& each) { return &each == &cluster; });
}

void InstanceRenderer::RemoveCluster(ICluster& cluster, bool dispose) {
  if (dispose) cluster.Dispose();
  const auto isRemoved = [removed = &cluster](const auto& each) { return each.get() == removed; };
  std::erase_if(_serializedInstanceClusterAssets, isRemoved);
  std::erase_if(_serializedInstanceClusters, isRemoved);
}

bool InstanceRenderer::IsFallback() const { return forceFallback || engine::Graphics::Get().Facts().VertexBuffers < 2; }

void InstanceRenderer::Update() {
  if (!renderOnUpdate) return;
  if (autoApplyModifiers) ForEachCluster([this](ICluster& cluster) { cluster.ApplyModifiers(modifiers, binSize); });
  const engine::Ref<engine::Camera> camera = renderCamera ? renderCamera : engine::Camera::Main();
  if (_customCullingMatrix != engine::Matrix4(0)) return Render(camera, _customCullingMatrix);
  if (camera) Render(camera, camera->ProjectionMatrix() * camera->ViewMatrix());
}

void InstanceRenderer::Render(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix) const {
  if (!IsFallback()) return ForEachCluster([&](ICluster& cluster) { cluster.RenderIndirect(camera, cullingMatrix); });
  if (enableFallback || forceFallback) ForEachCluster(&ICluster::RenderFallback);
}

// Assets outlive the scene, and their buffers must not outlive the device.
void InstanceRenderer::OnDestroy() { ForEachCluster(&ICluster::Dispose); }

}  // namespace Tarlen
