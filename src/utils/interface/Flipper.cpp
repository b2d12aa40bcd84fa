/*
 * Remembers which axes are mirrored and reflects the corners when the mesh is modified; a call to
 * Flip only stores the choice and marks the graphic dirty.
 */
#include "utils/interface/Flipper.h"

void Flipper::Flip(bool horizontal, bool vertical) {
  _horizontal = horizontal;
  _vertical = vertical;
  MarkDirty();
}

void Flipper::Flip(FlipOptions options) {
  const auto has = [options](FlipOptions option) {
    return (static_cast<int>(options) & static_cast<int>(option)) != 0;
  };
  Flip(has(FlipOptions::Horizontal), has(FlipOptions::Vertical));
}

void Flipper::Modify(std::vector<engine::Vertex>& vertices) const {
  const engine::Vector2 center = GetTransform().AsRect()->LocalRect().Center();
  for (engine::Vertex& vertex : vertices) {
    // With the centre at 5, a corner at 2 moves by 6 to 8.
    if (_horizontal) vertex.Position.x += (center.x - vertex.Position.x) * 2;
    if (_vertical) vertex.Position.y += (center.y - vertex.Position.y) * 2;
  }
}
