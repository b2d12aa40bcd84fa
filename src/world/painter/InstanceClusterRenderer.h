#pragma once
#include "engine/graphics/Graphics.h"
#include "engine/graphics/InstancedDraw.h"
#include "world/painter/InstanceModifiers.h"

namespace Tarlen {

/// Instance i is matrix i with colour i.
struct Instances {
  std::vector<engine::Matrix4> Matrices;
  std::vector<engine::Vector4> Colors;
};

/// What one cluster keeps on the graphics device, and the bins in which modifiers find its instances.
class InstanceClusterRenderer {
 public:
  static constexpr std::size_t FallbackBatchSize = 1023;

  struct Culling {
    engine::Ref<engine::ComputeProgram> Program;  ///< none: all instances are drawn
    engine::Matrix4 Matrix{1};
    float Distance = 0;
  };

  /// The device reads the instances from buffers, and decides itself which of them are seen.
  void RenderIndirect(const engine::Ref<engine::Camera>& camera, const engine::Ref<engine::Mesh>& mesh,
                      const engine::Ref<engine::Material>& material, const Instances& instances,
                      const Culling& culling);
  /// In batches, for devices that cannot do that.
  static void RenderFallback(const engine::Ref<engine::Mesh>& mesh, const engine::Ref<engine::Material>& material,
                             const Instances& instances);
  /// Makes `rendered` anew from `original`.
  void ApplyModifiers(const Modifiers& modifiers, float binSize, const Instances& original, Instances& rendered);

  void SetGPUDirty() { _isGPUDirty = true; }
  void SetBoundsDirty() { _binList.clear(); }

 private:
  bool HasFittingBuffers() const { return !_isGPUDirty && _device == &engine::Graphics::Get(); }
  void Invalidate(const Instances& instances, const engine::Ref<engine::Mesh>& mesh,
                  const engine::Ref<engine::ComputeProgram>& cullingProgram);
  void Upload(const Instances& instances);
  void DoComputeCulling(const Culling& culling);
  void InvalidateBinning(const Instances& instances, float binSize);
  void ApplyModifiersUsingBinning(const Modifiers& modifiers, Instances& instances) const;
  bool Reaches(const InstanceModifierBase& modifier, int bin) const;

  engine::Ref<engine::Graphics> _device;  ///< that has made the buffers
  std::unique_ptr<engine::GraphicsBuffer> _colorBuffer;
  std::unique_ptr<engine::GraphicsBuffer> _matrixBuffer;
  std::unique_ptr<engine::GraphicsBuffer> _visibilityBuffer;
  std::vector<std::unique_ptr<engine::GraphicsBuffer>> _drawIndirectBuffers;  ///< one for each sub-mesh
  std::unique_ptr<engine::ComputeProgram> _cullingShader;                     ///< while the buffers are for culling
  engine::Ref<engine::Mesh> _lastRenderedMesh;
  std::size_t _instanceCount = 0;
  engine::Bounds _bounds;
  bool _isGPUDirty = true;

  // On the ground: x and z.
  engine::Vector2 _binningCorner{0, 0};
  engine::Vector2 _binExtent{0, 0};
  glm::ivec2 _binCount{1, 1};
  std::vector<std::vector<std::size_t>> _binList;  ///< the instances of each, row by row; empty while it is stale
};

}  // namespace Tarlen
