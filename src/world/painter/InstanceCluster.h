#pragma once
#include "engine/core/Shared.h"
#include "world/painter/Curve.h"
#include "world/painter/ICluster.h"
#include "world/painter/InstanceClusterRenderer.h"

/// In files a matrix is the list of its four columns.
template <>
struct reflect::Form<glm::mat4> {
  static void Fill(Type& type);
};

namespace Tarlen {

/// A cluster with its mesh, its materials and its stored instances.
class InstanceCluster : public ICluster {
 public:
  InstanceCluster() = default;
  InstanceCluster(engine::Ref<engine::Mesh> instanceMesh, engine::Ref<engine::Material> indirect,
                  engine::Ref<engine::Material> fallback = {}, Instances stored = {});

  bool enabled = true;
  engine::Ref<engine::Material> material;
  bool useCulling = false;
  engine::Ref<engine::ComputeProgram> cullingShader;
  float cullingDistance = 10000;
  engine::Ref<engine::Mesh> mesh;
  engine::Ref<engine::Material> fallbackMaterial;

  /// As they are stored.
  const std::vector<engine::Matrix4>& MatrixData() const { return _matrixData; }
  const std::vector<engine::Vector4>& ColorData() const { return _colorData; }
  /// Stores one more at both ends of each of the curve's segments, facing to its side.
  void StoreInstancesAlong(const Curve& curve, engine::Vector4 color);

  InstanceCluster& GetCluster() override { return *this; }
  std::size_t GetCount() override { return Working().Colors.size(); }
  engine::Matrix4 GetInstanceMatrix(std::size_t index) override { return Working().Matrices.at(index); }
  void SetInstanceMatrix(std::size_t index, const engine::Matrix4& matrix) override;
  engine::Vector4 GetInstanceColor(std::size_t index) override { return Working().Colors.at(index); }
  void SetInstanceColor(std::size_t index, engine::Vector4 color) override { Working().Colors.at(index) = color; }
  bool IsMesh(const engine::Ref<engine::Mesh>& other) const override { return mesh == other; }
  void SetMesh(engine::Ref<engine::Mesh> other) override;
  void RenderIndirect(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix) override;
  void RenderFallback() override;
  void Dispose() override;
  void AddInstance(const engine::Matrix4& matrix, engine::Vector4 color) override;
  void RemoveInstance(std::size_t index) override;
  void ApplyModifiers(const Modifiers& modifiers, float binSize) override;

 private:
  void InitializeSerializedData();
  Instances& Working();
  void SetBoundsDirty();

  std::vector<engine::Matrix4> _matrixData;
  std::vector<engine::Vector4> _colorData;  ///< those that are missing are white
  std::optional<Instances> _original;       ///< the working copy, from its first use on
  Instances _rendered;                      ///< the same after the modifiers
  Shared<InstanceClusterRenderer> _renderer;

  BOOST_DESCRIBE_CLASS(InstanceCluster, (),
                       (enabled, material, useCulling, cullingShader, cullingDistance, mesh, fallbackMaterial), (),
                       (_matrixData, _colorData))
};

}  // namespace Tarlen
