#pragma once
#include "engine/core/Shared.h"
#include "world/painter/Curve.h"
#include "world/painter/InstanceClusterRenderer.h"

/// In files a matrix is the list of its four columns.
template <>
struct reflect::Form<glm::mat4> {
  static void Fill(Type& type);
};

namespace Tarlen {

/// Many copies of one mesh, each with its place and colour. Edits change a working copy of the stored instances, and
/// are drawn once modifiers have been applied.
class InstanceCluster {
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

  std::size_t GetCount() { return Working().Colors.size(); }
  engine::Matrix4 GetInstanceMatrix(std::size_t index) { return Working().Matrices.at(index); }
  void SetInstanceMatrix(std::size_t index, const engine::Matrix4& matrix);
  engine::Vector4 GetInstanceColor(std::size_t index) { return Working().Colors.at(index); }
  void SetInstanceColor(std::size_t index, engine::Vector4 color) { Working().Colors.at(index) = color; }
  void AddInstance(const engine::Matrix4& matrix, engine::Vector4 color);
  /// The last one takes its index.
  void RemoveInstance(std::size_t index);

  bool IsMesh(const engine::Ref<engine::Mesh>& other) const { return mesh == other; }
  void SetMesh(engine::Ref<engine::Mesh> other);

  /// Does nothing before its first draw.
  void ApplyModifiers(const Modifiers& modifiers, float binSize);
  void RenderIndirect(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix);
  void RenderFallback();
  /// Frees its buffers and forgets its edits.
  void Dispose();

 private:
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

/// A cluster as a file. Its curves add instances to those that it lists.
class InstanceClusterAsset : public engine::Asset {
 public:
  Shared<InstanceCluster> cluster = MakeShared<InstanceCluster>();
  std::vector<engine::Ref<CurveAsset>> curves;
  engine::Color curveColor;

  void OnLoad() override;

  BOOST_DESCRIBE_CLASS(InstanceClusterAsset, (), (cluster, curves, curveColor), (), ())
};

}  // namespace Tarlen
