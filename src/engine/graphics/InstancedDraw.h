#pragma once
#include <vector>

#include "engine/core/Bounds.h"
#include "engine/graphics/GraphicsBuffer.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"

namespace engine {

class Camera;

/// Many copies of one mesh in one call, without scene objects. It is shown in the present frame only: ask again in
/// each.
struct InstancedDraw {
  Ref<engine::Mesh> Mesh;
  int SubMesh = 0;
  Ref<engine::Material> Material;
  /// Where the copies stand. A vector array "_Color" among the properties colours each of them.
  std::vector<Matrix4> Places;
  PropertyBlock Properties;
  bool CastShadows = true;
  bool ReceiveShadows = true;

  /// Instead of places: the device reads the number of copies here, and the material's shader where they stand.
  Ref<GraphicsBuffer> Arguments;
  std::size_t ArgumentsOffset = 0;
  /// Around all copies, for draws with arguments.
  Bounds Around;
  /// None: every camera.
  Ref<engine::Camera> Camera;
};

void DrawInstanced(InstancedDraw draw);

}  // namespace engine
