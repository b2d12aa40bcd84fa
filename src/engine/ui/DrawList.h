#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/core/Ref.h"
#include "engine/ui/MeshBuilder.h"

namespace engine {

class Camera;
class Material;
class Texture;

/// Triangles that one draw call can show.
struct DrawBatch {
  Ref<engine::Material> Material;  ///< none: the interface's own
  Ref<engine::Texture> Texture;    ///< none: plain white
  Rect Clip;                       ///< what lies outside is not shown; in the space of the vertices
  std::uint32_t FirstIndex = 0;
  std::uint32_t IndexCount = 0;
};

/// All that one canvas shows, back to front, in the space of the canvas. Group alpha is in the vertex colours.
/// While the version stays, nothing in it has changed: buffers made from it stay good.
struct DrawList {
  std::vector<Vertex> Vertices;
  std::vector<std::uint32_t> Indices;
  std::vector<DrawBatch> Batches;
  std::uint64_t Version = 0;
};

/// A stretch of batches. A canvas inside another one is drawn between two stretches of the outer one.
struct DrawStep {
  const DrawList* List = nullptr;
  Matrix4 ToWorld{1};
  std::uint32_t FirstBatch = 0;
  std::uint32_t BatchCount = 0;
};

/// What the Draw stage shows, back to front. Without a camera: the canvases that lie over the picture, where a world
/// position is a pixel from the bottom left. With one: those that this camera shows, in world space.
std::vector<DrawStep> InterfaceDrawing(const Camera* camera = nullptr);

}  // namespace engine
