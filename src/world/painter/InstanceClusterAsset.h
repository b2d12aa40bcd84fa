/*
 * Lets a cluster be loaded as an asset and used wherever an ICluster is expected. Loading first
 * turns the curves into further stored instances; after that each call is passed on to the inner
 * cluster, which holds all the state. GetCluster hands out that inner cluster, so its own
 * settings, such as culling, are reached through it.
 */
#pragma once
#include "world/painter/InstanceCluster.h"

namespace Tarlen {

/// A cluster as a file. Its curves add instances to those that it lists.
class InstanceClusterAsset : public engine::Asset, public ICluster {
 public:
  InstanceCluster cluster;
  std::vector<engine::Ref<CurveAsset>> curves;
  engine::Color curveColor;

  void OnLoad() override {
    const engine::Vector4 color{curveColor.R, curveColor.G, curveColor.B, curveColor.A};
    // Adds to the stored instances, so a second call would place the same ones again. Each pass
    // also disposes of the cluster's working copy, which is why this has to come before any edits.
    // All curves share one colour, and a curve with too few points to evaluate throws here.
    for (const engine::Ref<CurveAsset>& line : curves) cluster.StoreInstancesAlong(line->curve, color);
  }

  InstanceCluster& GetCluster() override { return cluster; }
  std::size_t GetCount() override { return cluster.GetCount(); }
  engine::Matrix4 GetInstanceMatrix(std::size_t index) override { return cluster.GetInstanceMatrix(index); }
  void SetInstanceMatrix(std::size_t index, const engine::Matrix4& matrix) override {
    cluster.SetInstanceMatrix(index, matrix);
  }
  engine::Vector4 GetInstanceColor(std::size_t index) override { return cluster.GetInstanceColor(index); }
  void SetInstanceColor(std::size_t index, engine::Vector4 color) override { cluster.SetInstanceColor(index, color); }
  bool IsMesh(const engine::Ref<engine::Mesh>& other) const override { return cluster.IsMesh(other); }
  void SetMesh(engine::Ref<engine::Mesh> other) override { cluster.SetMesh(std::move(other)); }
  void RenderIndirect(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix) override {
    cluster.RenderIndirect(camera, cullingMatrix);
  }
  void RenderFallback() override { cluster.RenderFallback(); }
  void Dispose() override { cluster.Dispose(); }
  void AddInstance(const engine::Matrix4& matrix, engine::Vector4 color) override {
    cluster.AddInstance(matrix, color);
  }
  void RemoveInstance(std::size_t index) override { cluster.RemoveInstance(index); }
  void ApplyModifiers(const Modifiers& modifiers, float binSize) override {
    cluster.ApplyModifiers(modifiers, binSize);
  }

  BOOST_DESCRIBE_CLASS(InstanceClusterAsset, (), (cluster, curves, curveColor), (), ())
};

}  // namespace Tarlen
