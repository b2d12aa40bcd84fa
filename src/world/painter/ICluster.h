#pragma once
#include "engine/graphics/Mesh.h"
#include "world/painter/InstanceModifiers.h"

namespace engine {
class Camera;
}

namespace Tarlen {

class InstanceCluster;

/// Many copies of one mesh, each with its place and colour. Edits change a working copy of the stored instances, and
/// are drawn once modifiers have been applied.
class ICluster {
 public:
  virtual ~ICluster() = default;

  virtual InstanceCluster& GetCluster() = 0;
  virtual std::size_t GetCount() = 0;
  virtual engine::Matrix4 GetInstanceMatrix(std::size_t index) = 0;
  virtual void SetInstanceMatrix(std::size_t index, const engine::Matrix4& matrix) = 0;
  virtual engine::Vector4 GetInstanceColor(std::size_t index) = 0;
  virtual void SetInstanceColor(std::size_t index, engine::Vector4 color) = 0;
  virtual bool IsMesh(const engine::Ref<engine::Mesh>& other) const = 0;
  virtual void SetMesh(engine::Ref<engine::Mesh> other) = 0;
  virtual void RenderIndirect(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix) = 0;
  virtual void RenderFallback() = 0;
  /// Frees its buffers and forgets its edits.
  virtual void Dispose() = 0;
  virtual void AddInstance(const engine::Matrix4& matrix, engine::Vector4 color) = 0;
  /// The last one takes its index.
  virtual void RemoveInstance(std::size_t index) = 0;
  /// Does nothing before its first draw.
  virtual void ApplyModifiers(const Modifiers& modifiers, float binSize) = 0;
};

}  // namespace Tarlen
