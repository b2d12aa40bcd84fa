#pragma once
#include <map>
#include <memory>

#include "engine/graphics/Graphics.h"
#include "engine/ui/DrawList.h"

namespace engine {

/// Draws the lists of the canvases. What has not changed since the last frame stays on the device.
class InterfacePainter {
 public:
  InterfacePainter();

  /// Canvases that this camera shows, within the world.
  void PaintWorld(const Camera& camera);
  /// Canvases above the whole picture.
  void PaintOverlay();

 private:
  struct Kept {
    Mesh Triangles;
    std::vector<PropertyBlock> Properties;  ///< for each batch
    std::uint64_t Version = 0;
    Matrix4 Place{0};
    bool IsUsed = false;
  };

  void Paint(const DrawStep& step, DrawLayer layer);
  const Kept& Keep(const DrawStep& step, DrawLayer layer);

  std::map<const DrawList*, std::unique_ptr<Kept>> _kept;
  Material _material;
};

}  // namespace engine
