#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <vector>

#include "engine/graphics/Graphics.h"

namespace engine {

/// Draws the light's view. What has stood still for a while is drawn once and stays on the device: each frame adds only
/// what moves. A little wind counts as standing still.
class ShadowPainter {
 public:
  void Paint(const ViewSettings& view, const std::vector<DrawCall>& casters);

 private:
  using Look = std::uint64_t;  ///< calls with the same one look the same

  std::map<Look, int> _ages;  ///< for how many frames the view has shown them
  std::set<Look> _kept;
  Matrix4 _seenFrom{0};
};

}  // namespace engine
